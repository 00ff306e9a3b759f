import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const accountScreens = {
  Signin: { load: coming("Sign In"), withoutSignin: true },
  ChooseClass: { load: coming("Choose Class") },
} satisfies ScreenTable;
