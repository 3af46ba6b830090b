/*
 * Draws an entry's icon in its colour, hidden from screen readers. Absences delegate to the leave
 * feature, and other kinds use fixed icons.
 */
import { ArrowRepeatAll16Regular, Briefcase16Regular, CalendarLtr16Regular, FoodCake16Regular, Gift16Regular } from "@fluentui/react-icons";
import { LeaveTypeIcon } from "#features/leave/public.ts";
import { markOf } from "#kit/list/colors.ts";
import type { CalendarEntry } from "../occurrences.ts";

/**
 * Has no `absence`; `iconOf` returns before the lookup for that kind.
 */
const icons = {
  event: <CalendarLtr16Regular />,
  birthday: <FoodCake16Regular />,
  anniversary: <Briefcase16Regular />,
  holiday: <Gift16Regular />,
};

function iconOf({ kind, isRepeated, leaveIcon = null }: CalendarEntry) {
  if (kind === "absence") return <LeaveTypeIcon icon={leaveIcon} />;
  // Repetition is checked before the kind, so a repeated entry shows arrows even if it is not an
  // event.
  return isRepeated ? <ArrowRepeatAll16Regular /> : icons[kind];
}

/** What kind of thing an entry of the calendar is, in its colour. */
export const EntryMark = ({ entry }: { entry: CalendarEntry }) => (
  <span aria-hidden className="flex flex-none" style={{ color: markOf(entry.color) }}>
    {iconOf(entry)}
  </span>
);
