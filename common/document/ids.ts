const letters = "abcdefghijklmnopqrstuvwxyz";
const signs = `${letters}0123456789`;

/** A name for a block or an element. It begins with a letter, since an object puts names of digits first. */
export function newId(): string {
  const [first = 0, ...rest] = crypto.getRandomValues(new Uint32Array(10));
  return letters[first % letters.length] + rest.map((number) => signs[number % signs.length]).join("");
}
