/*
 * Declares the extra pages of surveys and results, whose modules are imported dynamically through
 * `lazyNamed`. The result path has to stay in step with the verify link built in
 * `useResultCommands`.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/**
 * The string names the export to take from the module, so renaming a page component means changing
 * it here as well.
 */
const SurveysPreviewPage = lazyNamed(() => import("./forms/SurveysPreviewPage.tsx"), "SurveysPreviewPage");
const SurveysAssignPage = lazyNamed(() => import("./links/SurveysAssignPage.tsx"), "SurveysAssignPage");
const SurveysResultVerifyPage = lazyNamed(() => import("./results/SurveysResultVerifyPage.tsx"), "SurveysResultVerifyPage");

/** Additional routes of a survey. */
export const surveyRoutes: RouteDescriptor[] = [
  { path: ":id/preview", element: <SurveysPreviewPage /> },
  {
    path: ":id/assign",
    element: <SurveysAssignPage />,
    permissions: ["surveys.users.other.assign", "surveys.candidates.assign"],
    compare: "some",
  },
];

/** Route on which a reviewer rates answers. */
export const resultRoutes: RouteDescriptor[] = [{ path: ":resultId/verify", element: <SurveysResultVerifyPage /> }];
