/** How texts of a kind are written: the forms refuse the same ones as the service. */
export const textFormats = {
  email: /^[^\s@]+@[^\s@]+\.[^\s@.]+$/,
  /** A web address as people type it, with or without what it begins with. */
  site: /^(https?:\/\/)?([a-z0-9-]+\.)+[a-z]{2,}(\/.*)?$/i,
  url: /^https?:\/\/[^\s/]+\S*$/i,
  color: /^#[0-9a-f]{6}$/i,
  /** A plus sign, the country's code and the digits, with nothing between them. */
  phone: /^\+[1-9]\d{6,14}$/,
  /** One amount, or the two ends of a range. */
  salary: /^\d+(-\d+)?$/,
};

/** Signs without a look, such as marks of the writing direction, which come along with a copied address or number. */
export const unseenSigns = /\p{Cf}+/gu;

/** What people write between the digits of a phone number, dashes of any length among it. */
export const phoneGaps = /[\s().\p{Pd}\p{Cf}]+/gu;

/** A zone by its name in the time zone database, "Europe/Kyiv". */
export function isTimeZone(name: string): boolean {
  try {
    return Intl.DateTimeFormat("en", { timeZone: name }) !== undefined;
  } catch {
    return false;
  }
}
