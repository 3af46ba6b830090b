import type { Id } from "#common/api.ts";
import { surveysAnswer } from "#common/records/surveyResult.ts";
import type { Scale } from "#common/scales.ts";
import { cellKey, type GridAnswerCell } from "#kit/grid/cells.ts";

type GridOption = { id: Id; type: "column" | "row"; label: string; ordering: number | null };
export type QuestionKind = "text" | "check-group" | "radio-group" | "check-grid" | "radio-grid" | "survey" | "evaluation";

/** A question as the public page receives it. */
export type ExternalQuestion = {
  id: Id;
  fieldType: QuestionKind;
  question: string;
  isRequired?: boolean | null;
  options?: { id: Id; text: string }[] | null;
  gridOptions?: GridOption[] | null;
};

/** A survey as the public page receives it. */
export type ExternalSurvey = {
  name: string;
  description?: string | null;
  isAnonymous?: boolean | null;
  scale?: Scale | null;
  fields: ExternalQuestion[];
};

/** Answer to a question. Each kind of question uses one of these properties. */
export type Answer = { text?: string; rating?: number; options?: Id[]; gridOptions?: GridAnswerCell[] };
/** Answers by question id. */
export type Answers = Partial<Record<Id, Answer>>;

/** Returns the rows or the columns of a grid question in order. */
export const linesOf = ({ gridOptions }: ExternalQuestion, type: GridOption["type"]) =>
  (gridOptions ?? []).filter((line) => line.type === type).sort((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));

const chosenIn = (cells: GridAnswerCell[] = []) => cells.filter(({ selected }) => selected);

type Kind = {
  /** Removes parts of the answer that no longer match the question, which may have been edited since. */
  fit: (question: ExternalQuestion, given: Answer) => Answer;
  isGiven: (answer: Answer) => boolean;
  /** Name of the error message for a missing answer. */
  fault: string;
};

const choices: Kind = {
  fit: ({ options: offered }, { options = [] }) => ({ options: options.filter((id) => offered?.some((option) => option.id === id)) }),
  isGiven: ({ options }) => !!options?.length,
  fault: "optionsRequired",
};
const table: Kind = {
  fit(question, { gridOptions }) {
    const chosen = new Set(chosenIn(gridOptions).map(cellKey));
    const cells = linesOf(question, "row").flatMap((row) =>
      linesOf(question, "column").map((column) => ({ rowId: row.id, columnId: column.id })),
    );
    return { gridOptions: cells.map((cell) => ({ ...cell, selected: chosen.has(cellKey(cell)) })) };
  },
  isGiven({ gridOptions = [] }) {
    const answered = new Set(chosenIn(gridOptions).map(({ rowId }) => rowId));
    return gridOptions.every(({ rowId }) => answered.has(rowId));
  },
  fault: "gridOptions.row.min",
};
const rated: Kind = {
  fit: (_, { rating }) => ({ rating }),
  isGiven: ({ rating }) => rating !== undefined,
  fault: "rating.required",
};
const texts = "surveys:components.externalForm.validation";
const kinds: Record<QuestionKind, Kind> = {
  text: { fit: (_, { text = "" }) => ({ text }), isGiven: ({ text }) => !!text?.trim(), fault: "required" },
  "check-group": choices,
  "radio-group": choices,
  "check-grid": table,
  "radio-grid": table,
  survey: rated,
  evaluation: rated,
};

export const answerTo = (question: ExternalQuestion, given: Answer = {}) => kinds[question.fieldType].fit(question, given);

/** Error of an answer that is missing or too long for the service. */
export function findAnswerError({ isRequired, fieldType }: ExternalQuestion, answer: Answer) {
  const { isGiven, fault } = kinds[fieldType];
  if ((answer.text?.trim().length ?? 0) > surveysAnswer.fields.text.max) return `${texts}.max`;
  return isRequired && !isGiven(answer) ? `${texts}.${fault}` : undefined;
}

/** Converts answers to the request. Only the selected cells of grids are included. */
export const toAnswersBody = (questions: ExternalQuestion[], answers: Answers) => ({
  answers: questions.map((question) => {
    const { text, gridOptions, ...answer } = answerTo(question, answers[question.id]);
    return { fieldId: question.id, ...answer, text: text?.trim(), gridOptions: chosenIn(gridOptions) };
  }),
});
export type AnswersBody = ReturnType<typeof toAnswersBody>;
