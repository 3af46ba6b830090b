import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed, lazyPublic } from "#core/lazy.ts";
import { questions } from "./names.ts";

const QuizzesExternalPage = lazyPublic(() => import("./external/publicPages.ts"), "QuizzesExternalPage");
const ResultVerifyPage = lazyNamed(() => import("./results/ResultVerifyPage.tsx"), "ResultVerifyPage");
const QuizzesAssignPage = lazyNamed(() => import("./tests/QuizzesAssignPage.tsx"), "QuizzesAssignPage");
const QuizzesPreviewPage = lazyNamed(() => import("./tests/QuizzesPreviewPage.tsx"), "QuizzesPreviewPage");

/** Additional pages of a test. */
export const testRoutes: RouteDescriptor[] = [
  { path: ":id/preview", element: <QuizzesPreviewPage /> },
  {
    path: ":id/assign",
    element: <QuizzesAssignPage />,
    permissions: ["quizzes.users.other.assign", "quizzes.candidates.assign"],
    compare: "some",
  },
];

/** Redirects the URL of all collections to the list of questions, which shows them in its sidebar. */
export const collectionRoutes: RouteDescriptor[] = [{ index: true, element: <Navigate to={questions.url} replace /> }];

/** Page for reviewing answers. */
export const resultRoutes: RouteDescriptor[] = [{ path: ":resultId/verify", element: <ResultVerifyPage /> }];

/** Public pages for taking a test without an account. */
export const externalRoutes: RouteDescriptor[] = [
  {
    path: "/qna-question",
    texts: ["quizzes"],
    children: [
      { index: true, element: <Navigate to="/404" replace /> },
      { path: ":token", element: <QuizzesExternalPage /> },
    ],
  },
];
