export {};

declare module "../../core/variables" {
  interface Variables {
    activesearchtext: string;
    showtestcollectionforclassroomgroup: boolean;
    bookmark_view: "" | "bookmark";
  }
}
