const sounds = new Map([..."бвджзклмнпрстфчш"].map((letter, index) => [letter, "bvdzzklmnprstfcs"[index]!])).set("ц", "ts").set("щ", "sc");

/** Returns the consonants, which different transliterations have in common. */
const consonants = (text: string) =>
  [...text.toLowerCase()]
    .map((letter) => sounds.get(letter) ?? letter)
    .join("")
    .replaceAll("kh", "")
    .replaceAll("w", "v")
    .replace(/[^bcdfklmnpqrstvxz]/g, "");

/** Checks whether an email address matches a name: "d.shevchuk@mail.com" and "Дмитро Шевчук". */
export function isOwner(name: string, email: string): boolean {
  const [account = ""] = email.split("@");
  const parts = account.split(/[^a-z]+/i).map(consonants);
  return name
    .split(" ")
    .map(consonants)
    .some((namePart) => parts.some((part) => (part === namePart ? namePart.length > 1 : namePart.length > 2 && part.includes(namePart))));
}
