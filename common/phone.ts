import { parsePhoneNumberFromString } from "libphonenumber-js/max";

// The numbering plans of all countries are large: only what people are kept with loads this.

/** Whether a number can be called: a plus sign, the country's code and the digits, with nothing between them. */
export const isPhoneNumber = (text: string): boolean => {
  const number = parsePhoneNumberFromString(text);
  return !!number?.isValid() && number.number === text;
};
