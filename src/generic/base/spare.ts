/** Where the key stands among the object's, counted from 0. */
export function GetObjectKeyIndex(object: object, key: string): number | null {
  const index = Object.keys(object).indexOf(key);
  return index < 0 ? null : index;
}
