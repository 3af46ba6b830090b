const randomAlphabet = "$-._!?@#0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

/** A text that nobody can guess, for passwords too. */
export function randomString(length: number): string {
  // Bytes above the last whole multiple would favour the first characters.
  const fair = 256 - (256 % randomAlphabet.length);
  let text = "";
  while (text.length < length) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    if (byte! < fair) text += randomAlphabet[byte! % randomAlphabet.length];
  }
  return text;
}
