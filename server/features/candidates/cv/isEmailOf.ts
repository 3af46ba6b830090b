/** Latin consonants of Cyrillic letters, with "h" left out: "ж" is "z" for "zh". */
const latinConsonants = new Map([..."бвджзклмнпрстфчш"].map((letter, index) => [letter, "bvdzzklmnprstfcs"[index]!]))
  .set("ц", "ts")
  .set("щ", "sc");

/** Returns the consonants that all transliterations of a name have in common. "х" is left out, because it can be "kh" or "h". */
const consonants = (text: string) =>
  [...text.toLowerCase()]
    .map((letter) => latinConsonants.get(letter) ?? letter)
    .join("")
    .replaceAll("kh", "")
    .replaceAll("w", "v")
    .replace(/[^bcdfklmnpqrstvxz]/g, "");

/** Checks whether an email address matches a name: "d.shevchuk@mail.com" and "Дмитро Шевчук". */
export function isEmailOf(name: string, email: string): boolean {
  const [account = ""] = email.split("@");
  const emailParts = account.split(/[^a-z]+/i).map(consonants);
  const nameParts = name.split(" ").map(consonants);
  // Few consonants often match by chance.
  return nameParts.some((namePart) =>
    emailParts.some((part) => (part === namePart ? namePart.length >= 2 : namePart.length >= 3 && part.includes(namePart))),
  );
}
