export {};

declare module "../../core/variables" {
  interface Variables {
    shareddata: string;
  }
}
