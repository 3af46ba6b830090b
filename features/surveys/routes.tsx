import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const SurveysPreviewPage = lazyNamed(() => import("./forms/SurveysPreviewPage.tsx"), "SurveysPreviewPage");
const SurveysAssignPage = lazyNamed(() => import("./links/SurveysAssignPage.tsx"), "SurveysAssignPage");
const SurveysResultVerifyPage = lazyNamed(() => import("./results/SurveysResultVerifyPage.tsx"), "SurveysResultVerifyPage");

/** What a form has besides its page and its form. */
export const surveyRoutes: RouteDescriptor[] = [
  { path: ":id/preview", element: <SurveysPreviewPage /> },
  {
    path: ":id/assign",
    element: <SurveysAssignPage />,
    permissions: ["surveys.users.other.assign", "surveys.candidates.assign"],
    compare: "some",
  },
];

/** Where answers are rated. */
export const resultRoutes: RouteDescriptor[] = [{ path: ":resultId/verify", element: <SurveysResultVerifyPage /> }];
