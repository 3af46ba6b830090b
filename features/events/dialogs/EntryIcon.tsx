/*
 * Draws a small coloured icon for a calendar entry. Absences show the icon of their leave type,
 * events show whether they repeat, and other kinds use the shared icon table. The icon is hidden
 * from screen readers, so it adds no spoken text.
 */
import { ArrowRepeatAll16Regular, CalendarLtr16Regular } from "@fluentui/react-icons";
import type { IconComponent } from "#core/feature.ts";
import { leaveIconOf } from "#features/leave/public.ts";
import { markerColor } from "#kit/list/colors.ts";
import { entryIcons } from "../entryIcons.ts";
import type { CalendarEntry } from "../occurrences.ts";

/**
 * Renamed to a capital letter because JSX treats lower-case names as HTML elements.
 */
const Icon = ({ of: Shown }: { of: IconComponent }) => <Shown fontSize={16} />;

function iconOf({ kind, isRepeated, leaveIcon = null }: CalendarEntry) {
  if (kind === "absence") return <Icon of={leaveIconOf({ icon: leaveIcon })} />;
  if (kind === "event") return isRepeated ? <ArrowRepeatAll16Regular /> : <CalendarLtr16Regular />;
  return <Icon of={entryIcons[kind]} />;
}

/** Shows the kind of a calendar entry by its icon and colour. */
export const EntryIcon = ({ entry }: { entry: CalendarEntry }) => (
  <span aria-hidden className="flex flex-none" style={{ color: markerColor(entry.color) }}>
    {iconOf(entry)}
  </span>
);
