// The subjects by their ids on the portal. Other subjects take the defaults.
const PHYSICS = "2726";
const CHEMISTRY = "2727";
const MATHEMATICS = "2715";
const BOTANY = "2728";
const ZOOLOGY = "2729";
const BIOLOGY = "2730";
export const LEARN_MORE_CATID = "2892598";
export const DEFAULT_PHYSICS_TID = PHYSICS;

/** The colours of cards, marks and charts. */
export const SUBJECT_COLORS_MAP: Record<string, string> = {
  [PHYSICS]: "#5827bf",
  [CHEMISTRY]: "#0f93cf",
  [MATHEMATICS]: "#62439a",
  [BOTANY]: "#1c8a42",
  [ZOOLOGY]: "#b4541a",
  [BIOLOGY]: "#0f7a6c",
  [LEARN_MORE_CATID]: "#085790",
};
export const DEFAULT_SUB_COLOR = "#5827bf";
/** A picture's name without its ending. */
export const DEFAULT_SUB_IMG = "dorvik-logo-new";

/** The colours of the band above a subject's chapters and products. */
export const SUBJECT_BACKGROUND_COLORS_MAP: Record<string, string> = {
  [PHYSICS]: "#04466d",
  [CHEMISTRY]: "#0a5c82",
  [MATHEMATICS]: "#43306b",
  [BOTANY]: "#135c2c",
  [ZOOLOGY]: "#7a3812",
  [BIOLOGY]: "#0b554b",
  [LEARN_MORE_CATID]: "#063d63",
};
export const SUBJECT_BACKGROUND_IMAGES_MAP: Record<string, string> = {
  [PHYSICS]: "../images/physics_img.png",
  [CHEMISTRY]: "../images/chemistry_img.png",
  [MATHEMATICS]: "../images/mathematics_img.png",
  [BOTANY]: "../images/botany_img.png",
  [ZOOLOGY]: "../images/zoology_img.png",
  [BIOLOGY]: "../images/biology_img.png",
  [LEARN_MORE_CATID]: "../images/learnmore_img.png",
};
