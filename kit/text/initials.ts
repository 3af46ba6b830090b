/** The first letters of the first two words. */
export const initialsOf = (name = "") =>
  name
    .split(" ")
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => [...word][0])
    .join("");

const hues = ["indigo", "sky", "mint", "amber", "peach", "pink", "lilac"];

/** One of seven colours that goes with a name, whichever way round it is written. */
export const hueOf = (name: string) => {
  const sum = [...name.replaceAll(" ", "")].reduce((total, letter) => total + letter.codePointAt(0)!, 0);
  return hues[sum % hues.length]!;
};
