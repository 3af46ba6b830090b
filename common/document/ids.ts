const letters = "abcdefghijklmnopqrstuvwxyz";
const characters = `${letters}0123456789`;

/** Generates the id of a block or element. It starts with a letter, because objects order numeric keys first. */
export function newId(): string {
  const [first = 0, ...rest] = crypto.getRandomValues(new Uint32Array(10));
  return letters[first % letters.length] + rest.map((number) => characters[number % characters.length]).join("");
}
