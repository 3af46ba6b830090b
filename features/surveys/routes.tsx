import { Navigate } from "react-router";
import type { Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="surveys:navMenu.group" />;
const unbuiltResults = <UnbuiltSection title="surveys:navMenu.results" />;
const unbuiltEvaluations = <UnbuiltSection title="surveys:navMenu.evaluations" />;
const unbuiltEvaluationResults = <UnbuiltSection title="surveys:navMenu.evaluationResults" />;
const unbuiltExternal = <UnbuiltSection title="surveys:helmetExternal" />;

const evaluationResults: Permission[] = ["surveys.evaluation.results.user.read", "surveys.evaluation.results.candidate.read"];

export const surveysRoutes: RouteDescriptor[] = [
  {
    path: "forms",
    element: <Section module="surveys" />,
    children: [
      { index: true, element: unbuilt, permissions: ["surveys.forms.read"] },
      {
        path: "results",
        permissions: ["surveys.results.candidates.read", "surveys.results.users.other.read"],
        compare: "some",
        children: [
          { index: true, element: unbuiltResults },
          {
            path: ":resultId",
            element: unbuiltResults,
            permissions: ["surveys.information.candidates.results.read", "surveys.information.users.results.other.read"],
            compare: "some",
          },
          { path: ":resultId/verify", element: unbuiltResults },
        ],
      },
      {
        path: "evaluations",
        permissions: ["surveys.evaluation.read"],
        children: [
          { index: true, element: unbuiltEvaluations },
          {
            path: "results",
            permissions: evaluationResults,
            compare: "some",
            children: [
              { index: true, element: unbuiltEvaluationResults },
              { path: ":evaluationResultId", element: unbuiltEvaluationResults, permissions: evaluationResults, compare: "some" },
            ],
          },
          { path: "new", element: unbuiltEvaluations, permissions: ["surveys.evaluation.write"] },
          { path: ":evaluationId", element: unbuiltEvaluations, permissions: ["surveys.evaluation.read"] },
          { path: ":evaluationId/edit", element: unbuiltEvaluations, permissions: ["surveys.evaluation.write"] },
        ],
      },
      { path: "new", element: unbuilt, permissions: ["surveys.module.write"] },
      { path: ":id", element: unbuilt, permissions: ["surveys.forms.read"] },
      { path: ":id/edit", element: unbuilt, permissions: ["surveys.module.write"] },
      { path: ":id/preview", element: unbuilt, permissions: ["surveys.forms.read"] },
      { path: ":id/assign", element: unbuilt, permissions: ["surveys.users.other.assign", "surveys.candidates.assign"], compare: "some" },
    ],
  },
];

/** Where people without an account answer a survey. */
export const surveysPublicRoutes: RouteDescriptor[] = [
  {
    path: "/qna-form",
    children: [
      { index: true, element: <Navigate to="/404" replace /> },
      { path: ":token", element: unbuiltExternal },
    ],
  },
];
