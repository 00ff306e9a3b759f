declare const content: unique symbol;

/** JSON text as it crosses to the native side; the type says what is inside. */
export type Json<T> = string & { readonly [content]?: T };

/** What the text holds; nothing for an empty or unreadable one. */
export function parse<T>(text: Json<T>): T | undefined {
  try {
    // The store hands out texts with raw line breaks inside values.
    return JSON.parse(text.replace(/[\r\n]/g, "")) ?? undefined;
  } catch {
    return undefined;
  }
}

export function stringify<T>(value: T): Json<T> {
  return JSON.stringify(value);
}
