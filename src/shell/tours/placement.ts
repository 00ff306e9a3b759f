export interface Side {
  /** The corner of the tooltip that points at the element: one at the top puts the tooltip below it. */
  arrow: "top_left" | "top_right" | "bottom_left" | "bottom_right";
  /** The end of the window to which the tooltip goes when neither side of the element has room. */
  position: "top" | "bottom";
}

interface Size {
  width: number;
  height: number;
}

interface Box extends Size {
  left: number;
  top: number;
}

interface Placement {
  /** What stays undimmed. */
  light: Box;
  tooltip: { left: number; top: number };
  /** `left` counts from the tooltip's left edge. */
  arrow: { left: number; edge: "top" | "bottom" };
}

/** Around the lit element, between it and the tooltip, and from the tooltip to the window's edge. */
const HALO = 4;
const GAP = 12;
const MARGIN = 8;
/** The distance from the tooltip's corner to its arrow: as a rule, and at least. */
const INDENT = 32;
const CORNER = 20;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** Lights an element and puts the tooltip beside it. Nothing lies outside the window. */
export function place(element: Box, { arrow, position }: Side, tooltip: Size, window: Size): Placement {
  const light = lightOf(element, window);
  const lowest = window.height - MARGIN - tooltip.height;
  const below = light.top + light.height + GAP;
  const above = light.top - GAP - tooltip.height;
  const sides = arrow.startsWith("top") ? [below, above] : [above, below];
  const atEnd = position === "top" ? MARGIN : Math.max(MARGIN, lowest);
  const top = sides.find((side) => side >= MARGIN && side <= lowest) ?? atEnd;

  const middle = light.left + light.width / 2;
  const indent = arrow.endsWith("left") ? INDENT : tooltip.width - INDENT;
  const left = clamp(middle - indent, MARGIN, window.width - MARGIN - tooltip.width);
  return {
    light,
    tooltip: { left, top },
    arrow: {
      left: clamp(middle - left, CORNER, tooltip.width - CORNER),
      edge: top > light.top + light.height / 2 ? "top" : "bottom",
    },
  };
}

function lightOf(element: Box, window: Size): Box {
  const left = clamp(element.left - HALO, 0, window.width);
  const top = clamp(element.top - HALO, 0, window.height);
  return {
    left,
    top,
    width: clamp(element.left + element.width + HALO, left, window.width) - left,
    height: clamp(element.top + element.height + HALO, top, window.height) - top,
  };
}
