/*
 * Checks that only strings under `fields` count as validation errors, both by field and in the
 * message joined from them.
 */
import { expect, test } from "vitest";
import { fieldErrorsOf, getErrorMessage } from "./errors.ts";

test("a validation error with data for the page, such as broken rules, shows only its texts", () => {
  const rule = { id: "1", name: "maxDaysPerRequest", metric: null, value: ["14"] };
  const error = {
    name: "validation",
    message: "The request breaks rules",
    fields: { note: ["Notes is required"], maxDaysPerRequest: rule },
  };
  expect(fieldErrorsOf(error)).toEqual({ note: ["Notes is required"] });
  expect(getErrorMessage(error)).toBe("Notes is required");
  // Without any text the joined string is empty, so the error's own message is used.
  expect(getErrorMessage({ ...error, fields: { rule } })).toBe("The request breaks rules");
});
