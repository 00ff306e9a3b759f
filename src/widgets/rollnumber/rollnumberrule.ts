/** What is wrong with an application number and its confirmation page; nothing when they may be sent. */
export function rollNumberError(number: string, file: string): string | undefined {
  if (!/^[a-z\d]+$/i.test(number)) return "Please enter valid roll number";
  if (number.length !== 10 && number.length !== 12) return "Allowed 10 or 12 characters only";
  if (!file) return "Please attach admit card";
  if (!/\.(jpe?g|png|pdf)$/i.test(file)) return "Invalid file format ";
  return undefined;
}
