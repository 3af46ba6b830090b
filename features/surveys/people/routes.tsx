/*
 * Declares the pages with a person's full lists, at "forms" and "forms/evaluations". Each path
 * appears twice, once for employees and once for candidates, since the element and the permissions
 * differ by section.
 */
import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

/**
 * Both pages share this import, so they come from one module that is evaluated once. The strings
 * below must match its export names.
 */
const pages = () => import("./pages.tsx");
const Results = lazyNamed(pages, "PersonSurveysPage");
const Evaluations = lazyNamed(pages, "PersonEvaluationsPage");

/** Pages of employees and candidates with their survey results and evaluations. */
export const peoplesPages: PersonPage[] = [
  {
    path: "forms",
    element: <Results of="users" />,
    sections: {
      users: { permissions: ["users.information.surveys.results.other.read", "surveys.results.users.other.read"], compare: "some" },
    },
  },
  {
    path: "forms",
    element: <Results of="candidates" />,
    sections: { candidates: { permissions: ["candidates.information.testsForms.read"] } },
  },
  {
    path: "forms/evaluations",
    element: <Evaluations of="users" />,
    sections: { users: { permissions: ["users.information.surveys.evaluation.results.other.read"] } },
  },
  {
    path: "forms/evaluations",
    element: <Evaluations of="candidates" />,
    sections: { candidates: { permissions: ["candidates.information.surveys.evaluation.results.other.read"] } },
  },
];
