/*
 * Runs form values through a schema built from a declared record. One valid set shows the
 * conversions, and each rejected case replaces a single field of it, so the one expected message
 * can come from that field alone.
 */
import { safeParse } from "valibot";
import { expect, test } from "vitest";
import { day, declareRecord, flag, moment, number, text } from "#common/record.ts";
import { DateTime } from "#core/dates/luxon.ts";
import { recordSchema } from "./recordSchema.ts";

const event = declareRecord("event", {
  name: text({ required: true, max: 10 }),
  email: text({ format: "email" }),
  seats: number({ min: 1, max: 20, integer: true }),
  on: day({ required: true }),
  start: moment(),
  isOpen: flag(),
});
const schema = recordSchema(event, "events");
/**
 * In UTC this is 21:30 on 30 April. `on` must keep the local day, 1 May, while `start` is sent as
 * the instant in UTC.
 */
const night = DateTime.fromISO("2024-05-01T00:30", { zone: "Europe/Kyiv" });
const values = { name: " Lunch ", email: "", seats: "12", on: night, start: night, isOpen: true, people: ["ada"] };

test("the output contains the values to send, and undeclared properties", () => {
  const { output } = safeParse(schema, values);
  // The empty `email` becomes null, because a text with a format has no valid empty form.
  expect(output).toEqual({
    name: "Lunch",
    email: null,
    seats: 12,
    on: "2024-05-01",
    start: "2024-04-30T21:30:00.000Z",
    isOpen: true,
    people: ["ada"],
  });
});

test.each([
  [{ name: "  " }, "name.required"],
  [{ name: undefined }, "name.required"],
  [{ name: "A long lunch" }, "name.max"],
  [{ email: "ada" }, "email.valid"],
  [{ seats: "0" }, "seats.min"],
  [{ seats: "21" }, "seats.max"],
  [{ seats: "1.5" }, "seats.invalid"],
  [{ on: null }, "on.required"],
  [{ on: DateTime.invalid("typed") }, "on.invalid"],
  [{ on: "2026-02-31" }, "on.invalid"],
])("%j is rejected with the message %s", (change, key) => {
  const { issues } = safeParse(schema, { ...values, ...change });
  expect(issues?.map(({ message }) => message)).toEqual([`events:components.forms.validation.${key}`]);
});
