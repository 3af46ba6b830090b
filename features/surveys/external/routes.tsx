import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyPublic } from "#core/lazy.ts";

const SurveysExternalPage = lazyPublic(() => import("./publicPages.ts"), "SurveysExternalPage");

/** Where people without an account answer a form. */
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
