/** Text formats, validated by forms and by the service. */
export const textFormats = {
  email: /^[^\s@]+@[^\s@]+\.[^\s@.]+$/,
  /** A web address as people type it, with or without what it begins with. */
  site: /^(https?:\/\/)?([a-z0-9-]+\.)+[a-z]{2,}(\/.*)?$/i,
  url: /^https?:\/\/[^\s/]+\S*$/i,
  color: /^#[0-9a-f]{6}$/i,
  /** E.164 phone number: plus sign, country code and digits. */
  phone: /^\+[1-9]\d{6,14}$/,
  /** Amount or range. */
  salary: /^\d+(-\d+)?$/,
};

/** Signs without a look, such as marks of the writing direction, which come along with a copied address or number. */
export const unseenSigns = /\p{Cf}+/gu;

/** What people write between the digits of a phone number, dashes of any length among it. */
export const phoneSeparators = /[\s().\p{Pd}\p{Cf}]+/gu;

/** A salary as it is kept: "40 000 – 50 000" is "40000-50000". What stands between groups of three digits parts thousands. */
export const plainSalary = (text: string): string =>
  text
    .replace(unseenSigns, "")
    .replace(/(?<=\d)[\s.,'’](?=\d{3}(?!\d))/g, "")
    .replace(/\s*\p{Pd}\s*/gu, "-")
    .trim();

/** One amount, or a range whose first amount is the smaller one. */
export function isSalary(text: string): boolean {
  const salary = plainSalary(text);
  const [least, most] = salary.split("-");
  return textFormats.salary.test(salary) && (!most || Number(least) < Number(most));
}

/** Checks an IANA time zone name such as "Europe/Kyiv". */
export function isTimeZone(name: string): boolean {
  try {
    return Intl.DateTimeFormat("en", { timeZone: name }) !== undefined;
  } catch {
    return false;
  }
}
