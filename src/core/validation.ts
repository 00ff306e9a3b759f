const EMAIL = /^[\w.+'-]+@(\[(\d{1,3}\.){3}|([\w-]+\.)+)([a-z]{2,}|\d{1,3})\]?$/i;

export function validateEmail(text: string): boolean {
  return EMAIL.test(text);
}

/** Ten digits, without the country's code. */
export function validateMobNumber(text: string): boolean {
  return /^\d{10}$/.test(text);
}
