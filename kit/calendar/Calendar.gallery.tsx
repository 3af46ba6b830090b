import { AirplaneTakeOffRegular, FoodCakeRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { paletteColors } from "#common/kinds.ts";
import { gallery } from "../gallery/gallery.ts";
import { Calendar } from "./Calendar.tsx";
import type { CalendarItem } from "./items.ts";
import { movePeriod, type CalendarView } from "./periods.ts";

const names = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];
const dayNames = names.map((long) => ({ long, short: long.slice(0, 2) }));

const whole = (title: string, start: string, end = start, icon = AirplaneTakeOffRegular): CalendarItem => ({
  key: title,
  title,
  start: `2027-03-${start}`,
  end: `2027-03-${end}`,
  isAllDay: true,
  color: icon === AirplaneTakeOffRegular ? "blue" : "fuchsia",
  icon,
});
const timed = (title: string, start: string, end: string, place: number): CalendarItem => ({
  key: `${title} ${start}`,
  title,
  start: `2027-03-${start}`,
  end: `2027-03-${end}`,
  isAllDay: false,
  color: paletteColors[place % paletteColors.length]!,
  isRepeated: place % 2 === 0,
  url: "/",
});

const items = [
  whole("Hannah Weiss", "03", "12"),
  whole("Priya Raman", "09", "10"),
  whole("Yuki Tanabe", "10", "10", FoodCakeRegular),
  timed("Night shift", "10 22:00", "11 06:00", 3),
  timed("Stand-up", "10 09:00", "10 09:15", 0),
  timed("Interview with somebody of a long name", "10 13:00", "10 14:30", 5),
  timed("Vendor call", "10 13:30", "10 14:00", 11),
  ...Array.from({ length: 8 }, (_, place) => timed(`Workshop ${place + 1}`, `17 ${place + 10}:00`, `17 ${place + 11}:00`, place)),
];

function Shown({ view }: { view: CalendarView }) {
  const [day, setDay] = useState("2027-03-10");
  const turn = (by: number) => setDay(movePeriod(view, day, by));
  return (
    <div className="flex h-160 flex-col overflow-hidden rounded-lg border border-line bg-surface">
      <Calendar {...{ view, day, items, dayNames }} timezone="utc" onTurn={turn} onMore={() => {}} label={view} />
    </div>
  );
}

export default gallery("Calendar", {
  Month: () => <Shown view="month" />,
  Week: () => <Shown view="week" />,
  Day: () => <Shown view="day" />,
});
