export {};

declare module "../../core/variables" {
  interface Variables {
    showtestcollectionforclassroomgroup: boolean;
  }
}
