/** A lecture in one resolution, the number of lines of its picture. */
export interface Rendition {
  resolution: string;
  src: string;
}

/** What can be played, the finest first. A file on the device is a single one, whatever its key says. */
export function renditionsOf(addresses: Record<string, string>): Rendition[] {
  return Object.entries(addresses)
    .filter(([, src]) => src)
    .map(([resolution, src]) => ({ resolution, src }))
    .sort((a, b) => Number(b.resolution) - Number(a.resolution));
}

/** The one next to the wanted resolution; of two equally near the smaller, which loads faster. */
export function nearestRendition(renditions: readonly Rendition[], wanted: string): Rendition | undefined {
  const distance = ({ resolution }: Rendition) => Math.abs(Number(resolution) - Number(wanted));
  return [...renditions].reverse().sort((a, b) => distance(a) - distance(b))[0];
}
