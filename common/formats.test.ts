import { expect, test } from "vitest";
import { phoneGaps } from "./formats.ts";
import { text } from "./record.ts";
import { readValue } from "./values.ts";

test("what was copied along with an address or a number, and is not seen, is not kept", () => {
  const email = text({ format: "email" });
  expect(readValue(email, "\u2068olha@vorkan.test \u200b")).toEqual({ value: "olha@vorkan.test" });
  expect(readValue(text(), "👩‍🍳")).toEqual({ value: "👩‍🍳" });
  expect("\u202a+380 (67) 123–45‑67\u202c".replace(phoneGaps, "")).toBe("+380671234567");
});
