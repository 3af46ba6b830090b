/*
 * Declares the routes below "leave" and the permissions that they list. Routes for policies and
 * types list a permission, with different ones for reading, writing and assigning, whereas the
 * three routes for requests list none. Apart from one redirect, the children render one of three
 * shared section elements.
 */
import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

/**
 * An element can be shared by several routes, because just one of the sibling routes matches at a
 * time.
 */
const unbuilt = <UnbuiltSection title="leave:navMenu.requests" />;
const unbuiltTypes = <UnbuiltSection title="leave:navMenu.policyTypes" />;
const unbuiltPolicies = <UnbuiltSection title="leave:navMenu.policy" />;

/**
 * React Router ranks fixed segments above parameters, so "policies/new" wins over
 * "policies/:policyId", and "new" over ":requestId", whatever their order here. The redirect from
 * a type to its "edit" path replaces the history entry, so that going back doesn't trigger it
 * again.
 */
export const leaveRoutes: RouteDescriptor[] = [
  {
    path: "leave",
    element: <Section module="hr" />,
    // side by side, so that who may open a record need not see the list
    children: [
      { path: "policies", element: unbuiltPolicies, permissions: ["leaves.policies.read"] },
      { path: "types", element: unbuiltTypes, permissions: ["leaves.policies.types.read"] },
      { path: "types/new", element: unbuiltTypes, permissions: ["leaves.policies.types.write"] },
      { path: "types/:policyTypeId", element: <Navigate to="./edit" replace />, permissions: ["leaves.policies.types.read"] },
      { path: "types/:policyTypeId/edit", element: unbuiltTypes, permissions: ["leaves.policies.types.write"] },
      { path: "policies/new", element: unbuiltPolicies, permissions: ["leaves.policies.write"] },
      { path: "policies/:policyId", element: unbuiltPolicies, permissions: ["leaves.policies.read"] },
      { path: "policies/:policyId/edit", element: unbuiltPolicies, permissions: ["leaves.policies.write"] },
      { path: "policies/:policyId/assignments", element: unbuiltPolicies, permissions: ["leaves.policies.users.other.assign"] },
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt },
      { path: ":requestId", element: unbuilt },
    ],
  },
];
