/*
 * Registers a gallery sample for the month, week and day views, fed by the same fixed entries in
 * March 2027. Each sample keeps its selected day in its own state, so paging through one leaves
 * the others alone. Calendar reports by how many periods to move, and the sample turns that into a
 * new date and passes it back as `day`.
 */
import { AirplaneTakeOffRegular, FoodCakeRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { paletteColors } from "#common/kinds.ts";
import { gallery } from "../gallery/gallery.ts";
import { Calendar } from "./Calendar.tsx";
import type { CalendarItem } from "./items.ts";
import { movePeriod, type CalendarView } from "./periods.ts";

const names = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];
/**
 * The order matters: TimeGrid picks a name by weekday index, with Monday as 0.
 */
const dayNames = names.map((long) => ({ long, short: long.slice(0, 2) }));

/**
 * `start` and `end` are two-digit days. The title doubles as the key, so titles must differ.
 */
const allDay = (title: string, start: string, end = start, icon = AirplaneTakeOffRegular): CalendarItem => ({
  key: title,
  title,
  start: `2027-03-${start}`,
  end: `2027-03-${end}`,
  isAllDay: true,
  color: icon === AirplaneTakeOffRegular ? "blue" : "fuchsia",
  icon,
});
/** `variant` selects the colour. Entries with an even `variant` are recurring. */
const timed = (title: string, start: string, end: string, variant: number): CalendarItem => ({
  key: `${title} ${start}`,
  title,
  start: `2027-03-${start}`,
  end: `2027-03-${end}`,
  isAllDay: false,
  color: paletteColors[variant % paletteColors.length]!,
  isRepeated: variant % 2 === 0,
  url: "/",
});

/**
 * The 10th is crowded on purpose: three all-day entries, overlapping calls and a shift past
 * midnight. The workshops follow each other on the 17th without overlapping.
 */
const items = [
  allDay("Hannah Weiss", "03", "12"),
  allDay("Priya Raman", "09", "10"),
  allDay("Yuki Tanabe", "10", "10", FoodCakeRegular),
  timed("Night shift", "10 22:00", "11 06:00", 3),
  timed("Stand-up", "10 09:00", "10 09:15", 0),
  timed("Interview with somebody of a long name", "10 13:00", "10 14:30", 5),
  timed("Vendor call", "10 13:30", "10 14:00", 11),
  ...Array.from({ length: 8 }, (_, index) => timed(`Workshop ${index + 1}`, `17 ${index + 10}:00`, `17 ${index + 11}:00`, index)),
];

function Example({ view }: { view: CalendarView }) {
  const [day, setDay] = useState("2027-03-10");
  const movePeriods = (by: number) => setDay(movePeriod(view, day, by));
  return (
    <div className="flex h-160 flex-col overflow-hidden rounded-lg border border-line bg-surface">
      <Calendar {...{ view, day, items, dayNames }} timezone="utc" onMovePeriod={movePeriods} onShowDay={() => {}} label={view} />
    </div>
  );
}

export default gallery("Calendar", {
  Month: () => <Example view="month" />,
  Week: () => <Example view="week" />,
  Day: () => <Example view="day" />,
});
