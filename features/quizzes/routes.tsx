import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";
import { CollectionRedirect } from "./collections/CollectionRedirect.tsx";

const unbuilt = <UnbuiltSection title="quizzes:navMenu.group" />;
const unbuiltResults = <UnbuiltSection title="quizzes:navMenu.results" />;

/** What a test has besides its page and its form. */
export const testRoutes: RouteDescriptor[] = [
  { index: true, element: unbuilt, permissions: ["quizzes.tests.read"] },
  { path: "new", element: unbuilt, permissions: ["quizzes.module.write"] },
  { path: ":id", element: unbuilt, permissions: ["quizzes.tests.read"] },
  { path: ":id/edit", element: unbuilt, permissions: ["quizzes.module.write"] },
  { path: ":id/preview", element: unbuilt, permissions: ["quizzes.tests.read"] },
  { path: ":id/assign", element: unbuilt, permissions: ["quizzes.users.other.assign", "quizzes.candidates.assign"], compare: "some" },
];

/** Collections are listed beside the questions, and looked at there. */
export const collectionRoutes: RouteDescriptor[] = [
  { index: true, element: <CollectionRedirect /> },
  { path: ":questionCollectionId", element: <CollectionRedirect /> },
];

export const resultRoutes: RouteDescriptor[] = [
  { index: true, element: unbuiltResults },
  { path: ":resultId", element: unbuiltResults },
  { path: ":resultId/verify", element: unbuiltResults },
];

/** Where people without an account take a test. */
export const externalRoutes: RouteDescriptor[] = [
  {
    path: "/qna-question",
    children: [
      { index: true, element: <Navigate to="/404" replace /> },
      { path: ":token", element: <UnbuiltSection title="quizzes:helmetExternal" /> },
    ],
  },
];
