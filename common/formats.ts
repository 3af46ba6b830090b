/** Text formats, validated by forms and by the service. */
export const textFormats = {
  email: /^[^\s@]+@[^\s@]+\.[^\s@.]+$/,
  /** Matches a URL with or without a protocol. */
  site: /^(https?:\/\/)?([a-z0-9-]+\.)+[a-z]{2,}(\/.*)?$/i,
  url: /^https?:\/\/[^\s/]+\S*$/i,
  color: /^#[0-9a-f]{6}$/i,
  /** E.164 phone number: plus sign, country code and digits. */
  phone: /^\+[1-9]\d{6,14}$/,
  /** "40000" or "40000-50000". */
  salary: /^\d+(-\d+)?$/,
};

/** Direction marks and the like, which are copied along with emails and phone numbers. */
export const invisibleCharacters = /\p{Cf}+/gu;

/** Separators that people write in phone numbers, including all kinds of dashes. */
export const phoneSeparators = /[\s().\p{Pd}\p{Cf}]+/gu;

/** Normalizes a salary: "40 000 – 50 000" becomes "40000-50000". Separators between groups of three digits are removed. */
export const normalizeSalary = (text: string): string =>
  text
    .replace(invisibleCharacters, "")
    // single spaces, because thousands of them would make the last replacement very slow
    .replace(/\s+/g, " ")
    .replace(/(?<=\d)[ .,'’](?=\d{3}(?!\d))/g, "")
    .replace(/ ?\p{Pd} ?/gu, "-")
    .trim();

/** Checks that a text is one amount, or a range in ascending order. */
export function isSalary(text: string): boolean {
  const salary = normalizeSalary(text);
  const [min, max] = salary.split("-");
  return textFormats.salary.test(salary) && (!max || Number(min) < Number(max));
}

/** Checks an IANA time zone name such as "Europe/Kyiv". */
export function isTimeZone(name: string): boolean {
  try {
    return Intl.DateTimeFormat("en", { timeZone: name }) !== undefined;
  } catch {
    return false;
  }
}
