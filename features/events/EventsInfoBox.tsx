/*
 * Lists a person's events in a box, earliest first, each with a link, an icon and its time range.
 * Events that are changed occurrences of a listed series are removed before sorting, so the series
 * stands for them. The result goes to `InfoBox` together with the request's status, and a missing
 * list is treated as an empty one.
 */
import { ArrowRepeatAllRegular, CalendarLtrRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { isPaletteColor } from "#kit/list/colors.ts";
import { eventUrl } from "./urls.ts";
import { EventsTimeRange } from "./dialogs/EventsTimeRange.tsx";

type BoxEvent = {
  id: string;
  title: string;
  start: string;
  end: string;
  description?: string | null;
  recurrence?: string[] | null;
  /** Ids of the changed occurrences, which the box leaves out if it shows their series. */
  children?: readonly unknown[] | null;
  type?: { color?: string | null } | null;
};

const texts = "events:components.infoBox";

/** Shows a person's events. */
export function EventsInfoBox({ events, status }: { events?: readonly BoxEvent[] | null; status?: RequestStatus }) {
  const { t } = useTranslation("events");
  // For example, if the series "1" has `children: ["7"]`, the set contains "7" and the event "7"
  // is left out. If the series isn't in the list, nothing adds "7", and the changed occurrence is
  // shown by itself.
  const changedIds = new Set(events?.flatMap(({ children }) => children ?? []));
  // Comparing the times as text gives the right order as long as they share one format that begins
  // with the year. `toSorted` returns a new array, so the caller's list isn't reordered.
  const shown = (events ?? []).filter(({ id }) => !changedIds.has(id)).toSorted((one, other) => one.start.localeCompare(other.start));
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      status={status}
      // some people have years of events
      listClassName="max-h-96 grid-cols-1 overflow-y-auto"
      list={shown.map(({ id, title, start, end, description, recurrence, type }) => {
        // A missing or unknown colour becomes `undefined`, so only palette colours reach the icon.
        const color = isPaletteColor(type?.color) ? type.color : undefined;
        // `||` is used for the description because an empty one should also fall back to the
        // general tooltip, which `??` would not do.
        return {
          id,
          to: eventUrl(id),
          icon: <ActionIcon icon={recurrence ? ArrowRepeatAllRegular : CalendarLtrRegular} color={color} />,
          tooltip: recurrence ? t(`${texts}.recurrenceTooltip`) : description || t(`${texts}.tooltip`),
          text: title,
          subtext: <EventsTimeRange start={start} end={end} />,
        };
      })}
    />
  );
}
