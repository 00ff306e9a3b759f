import { textSize } from "../../core/markup/textsize";

/** Gives the page in `inner` the width of the area around it. */
export function fitPage(inner: HTMLElement, area: HTMLElement): void {
  inner.removeAttribute("style");
  keepTextSize(inner.querySelectorAll<HTMLElement>(".pd *"));
  const [, classwidth, classheight] = inner.querySelector(".pd")?.classList ?? [];
  if (classwidth && classheight) setBookStyles(inner, area, classwidth, classheight);
  else for (const image of inner.querySelectorAll("img")) image.style.width = "100%";
  shrink(inner, area.clientWidth);
}

/** Each line of a book has its place on the page, and letters that the system enlarges would run into the next one. */
function keepTextSize(parts: NodeListOf<HTMLElement>): void {
  const factor = textSize();
  if (factor === 1) return;
  for (const part of parts) part.style.fontSize = "";
  const sizes = Array.from(parts, (part) => Number.parseFloat(getComputedStyle(part).fontSize));
  for (const [place, part] of parts.entries()) part.style.fontSize = `${sizes[place] / factor ** 2}px`;
}

function setBookStyles(inner: HTMLElement, area: HTMLElement, classwidth: string, classheight: string): void {
  const all = (name: string) => inner.querySelectorAll<HTMLElement>(`.${CSS.escape(name)}`);
  const size = (width: string, height: string) => {
    for (const element of all(classwidth)) element.style.width = width;
    for (const element of all(classheight)) element.style.height = height;
  };
  size("", "");
  const width = all(classwidth)[0]?.offsetWidth ?? 0;
  const height = all(classheight)[0]?.offsetHeight ?? 0;
  if (width && width < area.clientWidth && height < window.innerHeight) {
    size(`${area.clientWidth}px`, `${(area.clientWidth * height) / width}px`);
  }
  for (const image of inner.querySelectorAll<HTMLElement>(".pc img")) {
    Object.assign(image.style, { left: "2.5%", width: "95%" });
  }
}

/** A page is laid out for paper. Scaled as a whole, its lines stay where they are, and none is cut off. */
function shrink(inner: HTMLElement, room: number): void {
  const width = Math.max(inner.scrollWidth, room);
  if (width === room) return;
  inner.style.width = `${width}px`;
  inner.style.transform = `scale(${room / width})`;
  inner.style.marginBottom = `${inner.offsetHeight * (room / width - 1)}px`;
}
