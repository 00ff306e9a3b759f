import { platform } from "../native";

const WEB_ADDRESS = /^(https?|ftp):\/\//i;

export const isWebAddress = (text: string) => WEB_ADDRESS.test(text);

/**
 * Opens an address from outside in the device's browser. Any other scheme might start an app: nothing opens then, and
 * the answer is false.
 */
export function openWebAddress(address: string): boolean {
  const isWeb = WEB_ADDRESS.test(address) && isWellFormed(address);
  if (isWeb) platform.openBrowser(address);
  return isWeb;
}

function isWellFormed(address: string): boolean {
  try {
    return Boolean(new URL(address));
  } catch {
    return false;
  }
}

/** The institute's people often leave the scheme out. */
export function withScheme(address: string): string {
  return WEB_ADDRESS.test(address) ? address : `http://${address}`;
}
