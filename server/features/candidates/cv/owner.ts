const sounds = new Map([..."бвджзклмнпрстфчш"].map((letter, place) => [letter, "bvdzzklmnprstfcs"[place]!])).set("ц", "ts").set("щ", "sc");

/** Returns the consonants, which different transliterations have in common. */
const consonants = (text: string) =>
  [...text.toLowerCase()]
    .map((letter) => sounds.get(letter) ?? letter)
    .join("")
    .replaceAll("kh", "")
    .replaceAll("w", "v")
    .replace(/[^bcdfklmnpqrstvxz]/g, "");

/** Checks whether an email address matches a name: "d.shevchuk@mail.com" and "Дмитро Шевчук". */
export function isOwner(name: string, address: string): boolean {
  const [account = ""] = address.split("@");
  const parts = account.split(/[^a-z]+/i).map(consonants);
  return name
    .split(" ")
    .map(consonants)
    .some((known) => parts.some((part) => (part === known ? known.length > 1 : known.length > 2 && part.includes(known))));
}
