/*
 * Declares the pages that leave adds below an employee's page and below leave policies, each with
 * the permissions it requires. The components are lazy, so importing these descriptors does not
 * load the code of the pages.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

/**
 * Both pages share this import. Modules are cached, so opening the second page does not load it
 * again.
 */
const pages = () => import("./pages.tsx");
const Requests = lazyNamed(pages, "PersonLeaveRequestsPage");
const History = lazyNamed(pages, "PersonAccrualsHistoryPage");

/** Pages for leave requests and balances below an employee's page. */
export const peoplesPages: PersonPage[] = [
  { path: "leave", element: <Requests />, sections: { users: { permissions: ["users.information.leaves.requests.other.read"] } } },
  {
    path: "accruals-history",
    element: <History />,
    sections: { users: { permissions: ["users.information.leaves.accruals.other.read"] } },
  },
];

const Assignments = lazyNamed(() => import("./assign/LeavePolicyAssignmentsPage.tsx"), "LeavePolicyAssignmentsPage");

/** Routes below the path of leave policies. */
export const assignmentRoutes: RouteDescriptor[] = [
  { path: ":policyId/assignments", element: <Assignments />, permissions: ["leaves.policies.users.other.assign"] },
];
