/*
 * Declares the page with the test results of a person, once for users and once for candidates,
 * under the same path. One lazy component serves both and is told apart by its `section`. For
 * users, one of two permissions is enough.
 */
import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

const Results = lazyNamed(() => import("./PersonTestsPage.tsx"), "PersonTestsPage");

/** Pages with the test results of a person. */
export const peoplesPages: PersonPage[] = [
  {
    path: "tests",
    element: <Results section="users" />,
    sections: { users: { permissions: ["users.information.quizzes.results.other.read", "quizzes.results.users.read"], compare: "some" } },
  },
  {
    path: "tests",
    element: <Results section="candidates" />,
    sections: { candidates: { permissions: ["candidates.information.testsForms.read"] } },
  },
];
