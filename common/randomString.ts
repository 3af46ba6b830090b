const randomAlphabet = "$-._!?@#0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

/** Returns a cryptographically secure random string, also for passwords. */
export function randomString(length: number): string {
  // Skips bytes above the last multiple of the alphabet's length, which would favour its first characters.
  const byteLimit = 256 - (256 % randomAlphabet.length);
  let text = "";
  while (text.length < length) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    if (byte! < byteLimit) text += randomAlphabet[byte! % randomAlphabet.length];
  }
  return text;
}
