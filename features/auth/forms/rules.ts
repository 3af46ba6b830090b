import * as v from "valibot";
import { textFormats } from "#common/formats.ts";

// Messages are translation keys; fields translate them.

export const requiredText = (message: string) => v.pipe(v.string(), v.trim(), v.nonEmpty(message));

/** Limit of the email in employees' records. */
const maxEmailLength = 73;

/** `texts` is the prefix of the messages "required" and "valid". */
export const emailAddress = (texts: string) =>
  v.pipe(requiredText(`${texts}.required`), v.regex(textFormats.email, `${texts}.valid`), v.maxLength(maxEmailLength, `${texts}.valid`));
