// Events of the demo company, several weeks before and after today.
import type { Id } from "#common/api.ts";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import type { PaletteColor } from "#common/kinds.ts";
import { eventPlanned } from "#common/notifications/events.ts";
import { candidate } from "#common/records/candidate.ts";
import { event, eventType, usersEvent, type Event } from "#common/records/event.ts";
import { timesFromStart, type Times } from "#common/recurrence.ts";
import { fromLocalTime, parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { Demo } from "../demo/demo.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { notificationData } from "./events/notifications.ts";
import { lastEndOf } from "./events/series.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * The keys are the names of the event types. Thanks to satisfies they stay literal, so a plan can
 * only name a type that is created here.
 */
const types = {
  Meeting: "blue",
  Interview: "purple",
  "One to one": "teal",
  Training: "amber",
  Workshop: "orange",
  Presentation: "indigo",
  Onboarding: "lime",
  "Team event": "rose",
  "Call with a customer": "sky",
  Deadline: "red",
} satisfies Record<string, PaletteColor>;

/**
 * A short description of an event, which the inner function plan turns into a stored event with
 * its members.
 */
type Plan = {
  title: string;
  type: keyof typeof types;
  /** Days after Monday of the current week. */
  day: number;
  /**
   * Local time in the zone of the plan, such as "09:30".
   */
  at: string;
  /**
   * An hour if left out. Zero is kept, as for a deadline, and makes the end equal to the start.
   */
  minutes?: number;
  /** Members by the beginning of their email addresses. The first one is the creator. */
  who: string[];
  /**
   * The rule without its "RRULE:" prefix, which is added when the event is stored.
   */
  rule?: string;
  /**
   * Europe/Kyiv if left out.
   */
  zone?: string;
  /**
   * Fields that are written last and so replace the computed ones.
   */
  more?: Partial<Event>;
};

/**
 * The first handle makes the owner the creator, unless a plan puts another handle in front.
 */
const everybody = ["owner", "admin", "hr", "recruiter", "employee"];

/**
 * The weekly meeting must stay first, because fillEvents takes the first id to move one occurrence
 * and delete another. Each start day fits its rule: -28 and -21 are Mondays, -26 and -19 are
 * Wednesdays.
 */
const series: Plan[] = [
  { title: "Week ahead", type: "Meeting", day: -28, at: "10:00", who: everybody, rule: "FREQ=WEEKLY;BYDAY=MO" },
  {
    title: "Stand-up",
    type: "Meeting",
    day: -21,
    at: "09:30",
    minutes: 15,
    who: ["serhii.rudenko", "employee", "yana.klymenko", "maksym.bilous"],
    rule: "FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR",
  },
  {
    title: "Call with the office in New York",
    type: "Call with a customer",
    day: -19,
    at: "09:00",
    who: everybody,
    rule: "FREQ=WEEKLY;INTERVAL=2;BYDAY=WE",
    zone: "America/New_York",
  },
  {
    title: "Зустріч відділу кадрів",
    type: "One to one",
    day: -26,
    at: "14:00",
    who: ["admin", "hr"],
    rule: "FREQ=WEEKLY;BYDAY=WE;COUNT=12",
  },
];

/**
 * Some plans put a person before everybody who is also part of it. That person becomes the creator
 * and is still invited once.
 */
const singles: Plan[] = [
  { title: "Results of the quarter", type: "Presentation", day: -11, at: "15:00", minutes: 90, who: everybody },
  { title: "First aid", type: "Training", day: -6, at: "11:00", minutes: 180, who: ["hr", "employee", "admin"] },
  { title: "Прибирання в парку", type: "Team event", day: 12, at: "10:00", minutes: 240, who: ["hr", ...everybody] },
  { title: "Budget for next year", type: "Deadline", day: 16, at: "18:00", minutes: 0, who: ["owner", "admin", "hr"] },
  { title: "How we write code", type: "Workshop", day: 15, at: "13:00", minutes: 120, who: ["employee", "recruiter"] },
  // More events on one day than the month view can display.
  { title: "Welcome, newcomers", type: "Onboarding", day: 10, at: "09:00", who: ["hr", ...everybody] },
  { title: "Tour of the office", type: "Onboarding", day: 10, at: "10:00", who: ["hr", ...everybody] },
  { title: "Security at work", type: "Training", day: 10, at: "11:00", who: ["admin", ...everybody] },
  { title: "Обід із новими колегами", type: "Team event", day: 10, at: "13:00", who: ["hr", ...everybody] },
  { title: "Our product in an hour", type: "Presentation", day: 10, at: "15:00", who: ["owner", ...everybody] },
  { title: "Questions and answers", type: "Meeting", day: 10, at: "16:30", minutes: 30, who: ["hr", ...everybody] },
];

export function fillEvents(demo: Demo): void {
  const { store } = demo;
  const staff = demo.resultOf(fillUsers);
  // Creates the candidates, whose interviews are planned below.
  demo.resultOf(fillCandidates);
  const colors = Object.fromEntries(Object.entries(types).map(([name, color]) => [name, { color }])) as Record<keyof typeof types, object>;
  const typeIds = demo.insertNamed(eventType, colors);
  // The number of days since Monday. It leads back to the start of the week and also serves as the
  // day of today's event.
  const weekday = weekdayOf(demo.day(0));

  function invite(eventId: Id, who: string[]): void {
    // A set keeps the order of first insertion, so a repeated handle neither adds a second row nor
    // changes who is first. Handles without a user are skipped, and then the next person found
    // becomes the creator.
    const ids = new Set(who.flatMap((handle) => staff.get(handle)?.id ?? []));
    for (const [index, userId] of [...ids].entries())
      store.insert(usersEvent, { eventId, userId, role: index === 0 ? "creator" : "member" });
  }
  function plan({ title, type, day, at, minutes = 60, who, rule, zone = "Europe/Kyiv", more }: Plan): Id {
    // If today is a Wednesday, weekday is 2 and day(-2) is Monday; a plan for day 10 then falls on
    // Thursday of next week. The time is read in the zone of the plan.
    const start = fromLocalTime(parseLocalTime(`${addDays(demo.day(-weekday), day)} ${at}`), zone);
    const times: Times = { start: formatLocalTime(start), end: formatLocalTime(start + minutes * 60_000) };
    const planned = { ...times, timezone: zone, recurrence: rule ? [`RRULE:${rule}`] : null };
    // The end of the last occurrence is stored with the event, calculated from the same times,
    // zone and rule. The extra fields come last, so they win.
    const id = store.insert(event, { ...planned, title, typeId: typeIds[type], lastEnd: lastEndOf(planned), ...more });
    invite(id, who);
    return id;
  }

  // The first series started four weeks ago, so its sixth occurrence is next week. It is moved by a day, and the one after it is deleted.
  const [weekly] = series.map(plan);
  const weeklyEvent = store.get(event, weekly!)!;
  // The series starts on day -28, so its sixth and seventh occurrences are on days 7 and 14, the
  // next two Mondays after this week's.
  const [moved, deleted] = timesFromStart(weeklyEvent, 7).slice(5) as [Times, Times];
  // Only the deleted start is excluded. The moved occurrence is instead tied to the series by the
  // record below, which holds its original times.
  store.update(event, weeklyEvent.id, { exclude: [deleted.start] });
  const replacement = { seriesId: weeklyEvent.id, childrenStartDate: moved.start, childrenEndDate: moved.end };
  // Day 8 is the Tuesday after the original Monday, day 7.
  plan({ title: "Week ahead, a day later", type: "Meeting", day: 8, at: "11:00", who: everybody, more: replacement });

  singles.forEach(plan);
  const coffeeToday = plan({
    title: "Coffee with the newcomers",
    type: "Team event",
    day: weekday,
    at: "16:00",
    minutes: 45,
    who: everybody,
  });
  // Puts the invitation a little more than a day into the past.
  const hoursAgo = 28;
  insertPastNotifications(demo, eventPlanned, ["admin", "hr", "recruiter", "employee"], [[hoursAgo, notificationData(store, coffeeToday)]]);
  // The limit matches the six days and six partners listed in the loop; a seventh candidate would
  // have neither.
  const interviewees = store.find(candidate, "true ORDER BY _row LIMIT 6");
  for (const [index, { id, firstName, lastName }] of interviewees.entries()) {
    const day = [-12, -5, 1, 3, 8, 11][index]!;
    // Every demo user has an upcoming interview.
    const who = ["recruiter", ["employee", "hr", "owner", "employee", "hr", "admin"][index]!];
    // The interviews alternate between 14:30 and 12:00, beginning with 14:30.
    plan({ title: `${firstName} ${lastName}`, type: "Interview", day, at: index % 2 ? "12:00" : "14:30", who, more: { candidateId: id } });
  }
}
