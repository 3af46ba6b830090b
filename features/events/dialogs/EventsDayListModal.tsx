/*
 * Shows the entries of one day as a list, grouped by kind, with a link for those that the user may
 * open. Entries come from the calendar's cached lists and are cut down to the day here, so opening
 * the dialog sends no request of its own. The permission checks decide per entry whether its row
 * is a link or plain text.
 */
import { ChevronRight16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { useLeaveRequestUrl } from "#features/leave/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { isOnDay, type DaySpan } from "#kit/calendar/items.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { mediumDate } from "#kit/text/dates.ts";
import { occurrenceUrl } from "../urls.ts";
import type { CalendarFilters } from "../calendar/filters.ts";
import { useCalendarEntries } from "../calendar/useCalendarEntries.ts";
import type { CalendarEntry, EntryKind } from "../occurrences.ts";
import { EntryIcon } from "./EntryIcon.tsx";

const fullDay = { weekday: "long", year: "numeric", month: "long", day: "numeric" } as const;
/**
 * For entries with a time of day; all-day ones use `mediumDate` alone.
 */
const mediumDateTime = { ...mediumDate, hour: "numeric", minute: "2-digit" } as const;

/** Labels of the buttons by kind, in the order of the list. */
const labelKeys: Record<EntryKind, string> = {
  event: "events",
  birthday: "birthdays",
  anniversary: "anniversaries",
  holiday: "holidays",
  absence: "absents",
};
/**
 * Reordering `labelKeys` therefore reorders the list. Doubling the index in `rank` leaves room for
 * repeated entries: a single event gets 0, a repeated one 1, a birthday 2 and a holiday 6.
 */
const kindOrder = Object.keys(labelKeys);
/** Sort key: entries are sorted by kind, and repeated events after single ones. */
const rank = ({ kind, isRepeated }: CalendarEntry) => kindOrder.indexOf(kind) * 2 + Number(!!isRepeated);

/** Returns a function that returns the URL of an entry, if the user may open it. */
function useEntryUrl() {
  const can = useCan();
  const urlOfRequest = useLeaveRequestUrl();
  const personUrl = useUrlOfPerson();
  // A falsy result means that the user gets no link. The hooks are called above, outside these
  // functions, because the functions run once per entry while the list renders.
  const urlByKind: Record<EntryKind, (entry: CalendarEntry) => string | false | undefined> = {
    // Expects each event entry to have its occurrence.
    event: ({ occurrence }) => occurrenceUrl(occurrence!),
    birthday: personUrl,
    anniversary: personUrl,
    // Holidays link to their page only with write permission; otherwise this is false.
    holiday: ({ id }) => can("holidays.module.write") && `/holidays/${id}`,
    absence: ({ id, userId }) => urlOfRequest(id, { userId: userId! }),
  };
  return (entry: CalendarEntry) => urlByKind[entry.kind](entry);
}

/** A day, and the visible period and filters of the calendar that contains it. */
export type DayListProps = { day: string; visibleDays: DaySpan; filters: CalendarFilters };

/** Lists all entries of a day. The calendar has already loaded them. */
export function EventsDayListModal({ day, visibleDays, filters }: DayListProps) {
  const { t } = useTranslation("events");
  const entryUrl = useEntryUrl();
  // Needs the whole visible period, not just `day`: lists are cached by their exact filters, so a
  // different range would point to a list that the calendar may not have loaded.
  const { entries } = useCalendarEntries(visibleDays, filters, { canLoad: false });
  // The sort is stable, so within one rank the entries keep the order of `useCalendarEntries`,
  // where events are sorted by start.
  const list = entries.filter((entry) => isOnDay(entry, day)).toSorted((one, other) => rank(one) - rank(other));
  return (
    <div className="pb-3">
      <h3 className="px-5 pb-2 font-semibold text-ink">
        <DateTimeText value={day} format={fullDay} />
      </h3>
      {list.length === 0 && <EmptyStateBox>{t("events:modals.eventList.empty")}</EmptyStateBox>}
      <ul className="divide-y divide-line-soft border-t border-line-soft">
        {list.map((entry) => {
          // Without a URL the row has no button. With one, the button is `static`, so its `after`
          // layer is positioned against the `relative` list item and covers the row instead of the
          // button alone.
          const to = entryUrl(entry);
          return (
            <li key={entry.key} className="relative flex min-h-11 items-center gap-3 px-5 py-1.5 hover:bg-hover">
              <EntryIcon entry={entry} />
              <span className="min-w-0 flex-1 leading-4">
                <OverflowText className="font-semibold text-ink">{entry.title}</OverflowText>
                {(entry.kind === "event" || entry.kind === "absence") && (
                  <span className="block text-xs text-muted">
                    <DateRangeText start={entry.start} end={entry.end} fullFormat={entry.isAllDay ? mediumDate : mediumDateTime} />
                  </span>
                )}
              </span>
              {to && (
                // a click anywhere in the row opens the entry
                <IconButton
                  component={Link}
                  to={to}
                  aria-label={t(`events:modals.eventList.button.${labelKeys[entry.kind]}`)}
                  className="static after:absolute after:inset-0"
                >
                  <ChevronRight16Regular />
                </IconButton>
              )}
            </li>
          );
        })}
      </ul>
    </div>
  );
}
