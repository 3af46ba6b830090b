/** Returns the first letters of the first two words. */
export const initialsOf = (name = "") =>
  name
    .split(" ")
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => [...word][0])
    .join("");

const hues = ["indigo", "sky", "mint", "amber", "peach", "pink", "lilac"];

/** Returns one of seven colours for a name, independent of the order of its words. */
export const hueOf = (name: string) => {
  const sum = [...name.replaceAll(" ", "")].reduce((total, letter) => total + letter.codePointAt(0)!, 0);
  return hues[sum % hues.length]!;
};
