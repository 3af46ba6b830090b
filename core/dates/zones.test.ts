import { expect, test } from "vitest";
import { formatTimeZoneName, listTimeZones } from "./zones.ts";

// Kyiv's offset depends on the season in which the test runs, so both are accepted. An unknown
// zone gets no offset, but its underscores are still replaced.
test.each([
  ["Europe/Kiev", /^Europe\/Kyiv \(GMT\+[23]\)$/],
  ["America/Argentina/Buenos_Aires", /^America\/Argentina\/Buenos Aires \(GMT-3\)$/],
  ["Mars/Olympus_Mons", /^Mars\/Olympus Mons$/],
  ["Asia/Kolkata", /^Asia\/Kolkata \(GMT\+5:30\)$/],
])("%s is shown with its offset", (zone, name) => expect(formatTimeZoneName(zone)).toMatch(name));

test("lists all time zones of the platform", () =>
  expect(listTimeZones()).toContainEqual({ id: "Asia/Tokyo", name: "Asia/Tokyo (GMT+9)" }));
