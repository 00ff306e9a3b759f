export type PlayerKind = "html5" | "flash" | "rtsp";

interface Abilities {
  html5: boolean;
  flash: boolean;
  /** The major version. */
  android?: string;
}

interface Embedding {
  /** The markup comes in two variants, of which one is to be chosen. */
  checkCookie: boolean;
  showFlashPlayer: boolean;
  mobile: boolean;
  streamType: string;
}

export function playerKind({ html5, flash, android }: Abilities, embedding: Embedding): PlayerKind {
  const { checkCookie, showFlashPlayer, mobile, streamType } = embedding;
  if (checkCookie) return (showFlashPlayer ? flash : !html5) ? "flash" : "html5";
  if (streamType !== "live") return html5 && streamType === "http" ? "html5" : "flash";
  if (mobile) return Number(android) < 4 ? "rtsp" : "html5";
  return flash ? "flash" : "html5";
}
