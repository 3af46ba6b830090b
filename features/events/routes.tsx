/*
 * Declares the calendar's route, with a page that is loaded on demand; the child routes have no
 * elements, so they only make their URLs match the same page.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const CalendarPage = lazyNamed(() => import("./calendar/EventsCalendarPage.tsx"), "EventsCalendarPage");

export const calendarRoutes: RouteDescriptor[] = [
  {
    path: "calendar",
    texts: ["events"],
    element: (
      <Section module="calendar">
        <CalendarPage />
      </Section>
    ),
    // these URLs open dialogs over the calendar, which stays mounted
    children: [{ index: true }, { path: "new" }, { path: ":eventId" }],
  },
];
