import { parsePhoneNumberFromString } from "libphonenumber-js/max";

// Loaded on demand by pages that edit people, because the numbering plans of all countries are large.

/** Checks a number in E.164 format against its country's numbering plan. */
export const isPhoneNumber = (text: string): boolean => {
  const number = parsePhoneNumberFromString(text);
  return !!number?.isValid() && number.number === text;
};
