import { ChevronRight16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Permission } from "#common/permissions/index.ts";
import { useCan } from "#core/session/useAuth.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { occurrenceAddress } from "../address.ts";
import type { CalendarEntry, EntryKind } from "../occurrences.ts";
import { EntryMark } from "./EntryMark.tsx";

const fullDay = { weekday: "long", year: "numeric", month: "long", day: "numeric" } as const;
const mediumDate = { year: "numeric", month: "short", day: "numeric" } as const;
const mediumDateTime = { ...mediumDate, hour: "numeric", minute: "2-digit" } as const;

/** Where the entries of each kind lead, in the order in which they stand. */
const kinds: Record<EntryKind, { word: string; to: (entry: CalendarEntry) => string; needs?: Permission[] }> = {
  event: { word: "events", to: ({ occurrence }) => occurrenceAddress(occurrence!) },
  birthday: { word: "birthdays", to: ({ id }) => `/users/${id}`, needs: ["users.module.read", "users.information.general.other.read"] },
  anniversary: {
    word: "anniversaries",
    to: ({ id }) => `/users/${id}`,
    needs: ["users.module.read", "users.information.general.other.read"],
  },
  holiday: { word: "holidays", to: ({ id }) => `/holidays/${id}`, needs: ["holidays.module.write"] },
  absence: { word: "absents", to: ({ id }) => `/leave/${id}` },
};
const order = Object.keys(kinds);
const rank = ({ kind, isRepeated }: CalendarEntry) => order.indexOf(kind) * 2 + Number(!!isRepeated);

/** All that stands on one day of the calendar. */
export function EventsDayListModal({ day, entries }: { day: string; entries: CalendarEntry[] }) {
  const { t } = useTranslation("events");
  const can = useCan();
  const list = entries.toSorted((one, other) => rank(one) - rank(other));
  return (
    <div className="pb-3">
      <h3 className="px-5 pb-2 font-semibold text-ink">
        <DateTimeText value={day} format={fullDay} />
      </h3>
      {list.length === 0 && <EmptyStateBox>{t("events:modals.eventList.empty")}</EmptyStateBox>}
      <ul className="divide-y divide-line-soft border-t border-line-soft">
        {list.map((entry) => {
          const { word, to, needs = [] } = kinds[entry.kind];
          const label = t(`events:modals.eventList.button.${word}`);
          return (
            <li key={entry.key} className="relative flex min-h-11 items-center gap-3 px-5 py-1.5 hover:bg-hover">
              <EntryMark entry={entry} />
              <span className="min-w-0 flex-1 leading-4">
                <OverflowText className="font-semibold text-ink">{entry.title}</OverflowText>
                {(entry.kind === "event" || entry.kind === "absence") && (
                  <span className="block text-xs text-muted">
                    <DateRangeText start={entry.start} end={entry.end} fullFormat={entry.isAllDay ? mediumDate : mediumDateTime} />
                  </span>
                )}
              </span>
              {needs.every((key) => can(key)) && (
                // a press anywhere in the row leads on
                <IconButton component={Link} to={to(entry)} aria-label={label} className="static after:absolute after:inset-0">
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
