import { renderToStaticMarkup } from "react-dom/server";
import { beforeAll, expect, test } from "vitest";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import { EventsRecurrenceTooltip } from "./EventsRecurrenceTooltip.tsx";

beforeAll(async () => {
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), events: () => import("../texts/en.ts") }, "en-GB");
  await loadNamespaces("events");
});

// the fourth Monday of July 2026 is the last one, that of June is not
test.each([
  ["BYSETPOS=4", "2026-06-22", "fourth"],
  ["BYSETPOS=4", "2026-07-27", "fourth"],
  ["BYSETPOS=-1", "2026-06-29", "last"],
  ["BYSETPOS=-1", "2026-07-27", "last"],
])("a series with %s repeats on the same Monday when opened on %s: the %s", (position, day, name) => {
  const recurrence = `RRULE:FREQ=MONTHLY;BYDAY=MO;${position}`;
  const html = renderToStaticMarkup(<EventsRecurrenceTooltip recurrence={recurrence} start={`${day} 10:00`} timezone="utc" />);
  expect(html).toContain(`Monthly on the ${name} Monday`);
});
