import type { FieldErrors, ResolverResult } from "react-hook-form";
import type { Id } from "#common/api.ts";
import type { Scale } from "#common/scales.ts";
import { cellKey, type GridAnswerCell } from "#kit/grid/cells.ts";

type GridOption = { id: Id; type: "column" | "row"; label: string; ordering: number | null };
export type QuestionKind = "text" | "check-group" | "radio-group" | "check-grid" | "radio-grid" | "survey" | "evaluation";

/** A question as whoever answers it needs it. */
export type ExternalQuestion = {
  id: Id;
  fieldType: QuestionKind;
  question: string;
  isRequired?: boolean | null;
  options?: { id: Id; text: string }[] | null;
  gridOptions?: GridOption[] | null;
};

/** A form as strangers get it. */
export type ExternalSurvey = {
  name: string;
  description?: string | null;
  isAnonymous?: boolean | null;
  scale?: Scale | null;
  fields: ExternalQuestion[];
};

/** The answer to a question, as far as it was given. A kind of question uses one of these members. */
export type Answer = { fieldId: Id; text?: string; rating?: number; options?: Id[]; gridOptions?: GridAnswerCell[] };
export type Answers = { answers: Answer[] };

/** The rows or the columns of a table of answers, in their order. */
export const linesOf = ({ gridOptions }: ExternalQuestion, type: GridOption["type"]) =>
  (gridOptions ?? []).filter((line) => line.type === type).sort((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));

const chosenIn = (cells: GridAnswerCell[] = []) => cells.filter(({ selected }) => selected);

type Kind = {
  member: keyof Answer;
  /** What stands there at first: nothing, or what was answered before the question changed, as far as it still fits. */
  begin: (question: ExternalQuestion, earlier: Partial<Answer>) => Partial<Answer>;
  isAnswered: (answer: Answer) => boolean;
  /** What is said where an answer is missing. */
  fault: string;
};

const choices: Kind = {
  member: "options",
  begin: ({ options: offered }, { options = [] }) => ({ options: options.filter((id) => offered?.some((option) => option.id === id)) }),
  isAnswered: ({ options }) => !!options?.length,
  fault: "optionsRequired",
};
const table: Kind = {
  member: "gridOptions",
  begin(question, { gridOptions }) {
    const chosen = new Set(chosenIn(gridOptions).map(cellKey));
    const cells = linesOf(question, "row").flatMap((row) =>
      linesOf(question, "column").map((column) => ({ rowId: row.id, columnId: column.id })),
    );
    return { gridOptions: cells.map((cell) => ({ ...cell, selected: chosen.has(cellKey(cell)) })) };
  },
  isAnswered({ gridOptions = [] }) {
    const answered = new Set(chosenIn(gridOptions).map(({ rowId }) => rowId));
    return gridOptions.every(({ rowId }) => answered.has(rowId));
  },
  fault: "gridOptions.row.min",
};
const rated: Kind = {
  member: "rating",
  begin: (_, { rating }) => ({ rating }),
  isAnswered: ({ rating }) => typeof rating === "number",
  fault: "rating.required",
};

const kinds: Record<QuestionKind, Kind> = {
  text: { member: "text", begin: (_, { text = "" }) => ({ text }), isAnswered: ({ text }) => !!text?.trim(), fault: "required" },
  "check-group": choices,
  "radio-group": choices,
  "check-grid": table,
  "radio-grid": table,
  survey: rated,
  evaluation: rated,
};

/** The values with which the form begins: empty, or with what was answered when the questions have changed since. */
export function beginAnswers(questions: ExternalQuestion[], { answers = [] }: Partial<Answers> = {}): Answers {
  const earlier = new Map(answers.map((answer) => [answer.fieldId, answer]));
  return {
    answers: questions.map((question) => ({
      fieldId: question.id,
      ...kinds[question.fieldType].begin(question, earlier.get(question.id) ?? {}),
    })),
  };
}

/** What is sent: of tables only the chosen cells. */
export const toAnswersBody = ({ answers }: Answers) => ({
  answers: answers.map(({ text, gridOptions, ...answer }) => ({
    ...answer,
    ...(text !== undefined && { text: text.trim() }),
    gridOptions: chosenIn(gridOptions),
  })),
});
export type AnswersBody = ReturnType<typeof toAnswersBody>;

const texts = "surveys:components.externalForm.validation";

/** Finds the questions that must be answered and are not. */
export const checkAnswers =
  (questions: ExternalQuestion[]) =>
  (values: Answers): ResolverResult<Answers> => {
    const errors: FieldErrors<Answer>[] = [];
    questions.forEach(({ isRequired, fieldType }, index) => {
      const { member, isAnswered, fault } = kinds[fieldType];
      const answer = values.answers[index];
      if (isRequired && answer && !isAnswered(answer)) errors[index] = { [member]: { type: "required", message: `${texts}.${fault}` } };
    });
    if (!errors.length) return { values, errors: {} };
    return { values: {}, errors: { answers: errors as FieldErrors<Answers>["answers"] } };
  };
