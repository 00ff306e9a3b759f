// Any device nearby can pass for a peer, and its paths say where files are written: beside them lies the app's code.

/** One step of a path, also for whoever decodes it, once or several times. */
export function isPlainName(name: string): boolean {
  const plain = decoded(name);
  return !["", ".", ".."].includes(plain.trim()) && !/[/\\\p{Cc}\p{Cs}]/u.test(plain);
}

/** The path from the document root, if it lies inside that folder. */
export function pathInside(folder: string, localurl: string): string | undefined {
  const path = localurl.replace(/^\//, "");
  return path.startsWith(`${folder}/`) && path.split("/").every(isPlainName) ? path : undefined;
}

/** Makes a path fit for an address, in which "#", "?" and "%" would ask for another file. */
export function encodePath(path: string): string {
  return path.split("/").map(encodeURIComponent).join("/");
}

/** Never fails: a lone "%" is part of a name. */
function decoded(name: string): string {
  const once = name.replace(/%[0-7][\da-f]/gi, decodeURIComponent);
  return once === name ? name : decoded(once);
}
