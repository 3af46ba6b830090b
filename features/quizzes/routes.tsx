import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="quizzes:navMenu.group" />;
const unbuiltQuestions = <UnbuiltSection title="quizzes:navMenu.questions" />;
const unbuiltResults = <UnbuiltSection title="quizzes:navMenu.results" />;
const unbuiltExternal = <UnbuiltSection title="quizzes:helmetExternal" />;

export const quizzesRoutes: RouteDescriptor[] = [
  {
    path: "tests",
    element: <Section module="quizzes" />,
    children: [
      { index: true, element: unbuilt, permissions: ["quizzes.tests.read"] },
      {
        path: "questions",
        children: [
          { index: true, element: unbuiltQuestions, permissions: ["quizzes.questions.read"] },
          { path: "new", element: unbuiltQuestions, permissions: ["quizzes.questions.write"] },
          { path: ":questionId", element: unbuiltQuestions, permissions: ["quizzes.questions.read"] },
          { path: ":questionId/edit", element: unbuiltQuestions, permissions: ["quizzes.questions.write"] },
        ],
      },
      {
        // collections are listed among the questions
        path: "question-collections",
        children: [
          { path: "new", element: unbuiltQuestions, permissions: ["quizzes.questions.write"] },
          { path: ":questionCollectionId/edit", element: unbuiltQuestions, permissions: ["quizzes.questions.write"] },
        ],
      },
      {
        path: "results",
        children: [
          { index: true, element: unbuiltResults },
          { path: ":resultId", element: unbuiltResults },
          { path: ":resultId/verify", element: unbuiltResults },
        ],
      },
      { path: "new", element: unbuilt, permissions: ["quizzes.module.write"] },
      { path: ":id", element: unbuilt, permissions: ["quizzes.tests.read"] },
      { path: ":id/edit", element: unbuilt, permissions: ["quizzes.module.write"] },
      { path: ":id/preview", element: unbuilt, permissions: ["quizzes.tests.read"] },
      { path: ":id/assign", element: unbuilt, permissions: ["quizzes.users.other.assign", "quizzes.candidates.assign"], compare: "some" },
    ],
  },
];

/** Where people without an account take a test. */
export const quizzesPublicRoutes: RouteDescriptor[] = [
  {
    path: "/qna-question",
    children: [
      { index: true, element: <Navigate to="/404" replace /> },
      { path: ":token", element: unbuiltExternal },
    ],
  },
];
