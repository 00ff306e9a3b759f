const SEALED = "allow-scripts allow-forms";

/**
 * What the frame of a web page may do. One of another site keeps its own data, as most pages must to work; none gets at the
 * app's, opens windows or leads the app's page away.
 */
export function sandboxFor(address: string): string {
  // The browser reads the address, as it knows more ways to write our own than one would think of.
  const { origin } = Object.assign(document.createElement("a"), { href: address });
  return origin === location.origin ? SEALED : `${SEALED} allow-same-origin`;
}
