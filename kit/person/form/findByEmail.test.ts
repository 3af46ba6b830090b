/*
 * Checks that `findByEmail` gives the id of a match, and null for both answers of a server without
 * one: a null result and a 404.
 */
import { expect, test, vi } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { HttpFailure } from "#core/requests/HttpClient.ts";
import { findByEmail } from "./findByEmail.ts";

test.each([
  ["a person", 200, "ada", "ada"],
  ["nobody", 200, null, null],
  ["nobody, with an error", 404, undefined, null],
])("an email address belongs to %s", async (_, status, result, expected) => {
  // Only the transport is replaced, so the conversion of the thrown 404 runs too.
  vi.spyOn(httpClient, "request").mockImplementation((async (config: never) => {
    const response = { config, status, headers: {}, data: { data: {}, result } };
    if (status === 404) throw new HttpFailure("Not found", { response });
    return response;
  }) as never);
  expect(await findByEmail("users", "ada@byron.test", new AbortController().signal)).toBe(expected);
});
