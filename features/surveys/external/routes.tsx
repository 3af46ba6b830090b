/*
 * Declares the public route `/qna-form/:token`, whose page is imported on demand, and replaces the
 * bare path with `/404`, so that going back does not return to it.
 */
import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyPublic } from "#core/lazy.ts";

const SurveysExternalPage = lazyPublic(() => import("./publicPages.ts"), "SurveysExternalPage");

/** Public routes, on which people answer surveys without an account. */
export const surveysPublicRoutes: RouteDescriptor[] = [
  {
    path: "/qna-form",
    texts: ["surveys"],
    children: [
      { index: true, element: <Navigate to="/404" replace /> },
      { path: ":token", element: <SurveysExternalPage /> },
    ],
  },
];
