/*
 * Creates the select fields for tests and questions from their stores. The fields for tests offer
 * active tests by default.
 */
import type { ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { questions, quizzes } from "./store.ts";

const tests = sectionPickers(quizzes, { one: "quiz", many: "quizzes" });
/** Excludes blocked tests, which cannot be assigned. */
const active = { status: "active" };

/**
 * The filter comes before the spread, so a caller that passes `filters` replaces it, and has to
 * repeat the status to keep blocked tests out.
 */
export const QuizzesSingleSelectField = (props: ComponentProps<typeof tests.SingleSelectField>) => (
  <tests.SingleSelectField filters={active} {...props} />
);
export const QuizzesMultiSelectField = (props: ComponentProps<typeof tests.MultiSelectField>) => (
  <tests.MultiSelectField filters={active} {...props} />
);

export const { SingleSelectField: QuizzesQuestionsSingleSelectField, MultiSelectField: QuizzesQuestionsMultiSelectField } =
  sectionPickers(questions);
