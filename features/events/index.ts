/*
 * Registers the calendar with the app: its texts, routes, menu entry, background worker and
 * modules, joined with a dictionary section for event types. Larger parts are given as functions
 * that import them on demand, so they are not loaded along with this registration.
 */
import { candidateEvents, userEvents } from "#common/records/added/events.ts";
import { CalendarLtrFilled, CalendarLtrRegular } from "@fluentui/react-icons";
import { loadNamedExport } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { withSections } from "#kit/section/sectionFeature.tsx";
import { eventsModules } from "./modules.ts";
import { typesNames } from "./names.ts";
import { calendarRoutes } from "./routes.tsx";

export default withSections(
  {
    key: "events",
    // The language becomes part of the file name, so each supported language needs a file of that
    // name in `texts`.
    texts: (language) => import(`./texts/${language}.ts`),
    adds: [userEvents, candidateEvents],
    people: { texts: ["events"], extensions: [() => import("./people.tsx")] },
    routes: calendarRoutes,
    menu: {
      core: [
        {
          path: "/calendar",
          title: "events:navMenu.calendar",
          icon: CalendarLtrRegular,
          activeIcon: CalendarLtrFilled,
          ordering: 20,
          create: "/calendar/new",
          createPermissions: ["events.module.write"],
          modules: ["calendar"],
        },
      ],
    },
    workers: [{ id: "events", worker: loadNamedExport(() => import("./useEventsWorker.ts"), "useEventsWorker") }],
    modules: eventsModules,
  },
  dictionaryFeature({
    ...typesNames,
    ordering: 3,
    // The store and the form load only when the dictionary asks for them.
    section: async () => (await import("./store.ts")).eventsTypes,
    form: async () => (await import("./types/EventsTypesForm.tsx")).EventsTypesForm,
  }),
);
