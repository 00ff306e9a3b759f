export {};

declare module "../../core/variables" {
  interface Variables {
    devicelocation: string;
    // The product of the next sales lead.
    active_pid: string;
    active_subc_type: string;
    active_course_type: string;
    active_prod_sku: string;
  }
}
