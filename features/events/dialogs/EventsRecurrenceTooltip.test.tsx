/*
 * Renders the tooltip to static markup and searches it for English sentences, so that rule
 * parsing, texts and date formatting are checked together without a DOM.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { beforeAll, expect, test } from "vitest";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import { EventsRecurrenceTooltip } from "./EventsRecurrenceTooltip.tsx";

beforeAll(async () => {
  // The locale decides the expected texts, and the namespace must be loaded before the first
  // render, since a static render cannot wait for it.
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), events: () => import("../texts/en.ts") }, "en-GB");
  await loadNamespaces("events");
});

/**
 * With `userTimezone` defaulting to the series' zone, both days are equal and no time zone line
 * appears unless a test passes two zones.
 */
const tooltip = (recurrence: string, start: string, timezone = "utc", userTimezone = timezone) =>
  renderToStaticMarkup(<EventsRecurrenceTooltip {...{ recurrence, start, timezone, userTimezone }} />);

// the fourth Monday of July 2026 is the last one, that of June is not
test.each([
  ["BYSETPOS=4", "2026-06-22", "fourth"],
  ["BYSETPOS=4", "2026-07-27", "fourth"],
  ["BYSETPOS=-1", "2026-06-29", "last"],
  ["BYSETPOS=-1", "2026-07-27", "last"],
])("a series with %s repeats on the same Monday when opened on %s: the %s", (position, day, name) =>
  expect(tooltip(`RRULE:FREQ=MONTHLY;BYDAY=MO;${position}`, `${day} 10:00`)).toContain(`Monthly on the ${name} Monday`),
);

test("a series names its time zone if it takes place on another day in the user's", () => {
  const tooltipInTokyo = (start: string) => tooltip("RRULE:FREQ=WEEKLY;BYDAY=TU", start, "America/New_York", "Asia/Tokyo");
  // Tuesday in New York, at 20:00 and at 8:00
  expect(tooltipInTokyo("2027-01-06 01:00")).toContain("Weekly on Tuesday. Ends: Never. Time zone: America/New York (GMT-5)");
  // 13:00 UTC is 22:00 on the same Tuesday in Tokyo.
  expect(tooltipInTokyo("2027-01-05 13:00")).not.toContain("New York");
});
