/*
 * Adds the page at the path "processes" for users with at least one of two read permissions, for
 * visible or for hidden processes. The page's module is imported dynamically.
 */
import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

const Processes = lazyNamed(() => import("./PersonProcessesPage.tsx"), "PersonProcessesPage");

/** Page with the processes of an employee. */
export const peoplesPages: PersonPage[] = [
  {
    path: "processes",
    element: <Processes />,
    sections: {
      users: {
        permissions: ["users.information.processes.active.visible.other.read", "users.information.processes.active.hidden.other.read"],
        compare: "some",
      },
    },
  },
];
