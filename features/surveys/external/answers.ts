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

/** Key of the unsent answers, which the tab saves because phones reload pages that were in the background without asking. */
export const savedAnswersKey = (token: string) => `form/${token}`;

/** Answer to a question. Each kind of question uses one of these properties. */
export type Answer = { text?: string; rating?: number; options?: Id[]; gridOptions?: GridAnswerCell[] };
/** Answers by question id. */
export type Answers = Partial<Record<Id, Answer>>;

/** Returns the rows or the columns of a grid question in order. */
export const linesOf = ({ gridOptions }: ExternalQuestion, type: GridOption["type"]) =>
  (gridOptions ?? []).filter((line) => line.type === type).sort((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));

const selectedCells = (cells: GridAnswerCell[] = []) => cells.filter(({ selected }) => selected);

type Kind = {
  /** Returns the answer as the question needs it. Selected options that were deleted meanwhile are removed. */
  normalize: (question: ExternalQuestion, answer: Answer) => Answer;
  isAnswered: (answer: Answer) => boolean;
  /** Name of the error message for a missing answer. */
  errorKey: string;
};

const choiceKind: Kind = {
  normalize: ({ options: offered }, { options = [] }) => ({ options: options.filter((id) => offered?.some((option) => option.id === id)) }),
  isAnswered: ({ options }) => !!options?.length,
  errorKey: "optionsRequired",
};
const gridKind: Kind = {
  normalize(question, { gridOptions }) {
    const selectedKeys = new Set(selectedCells(gridOptions).map(cellKey));
    const cells = linesOf(question, "row").flatMap((row) =>
      linesOf(question, "column").map((column) => ({ rowId: row.id, columnId: column.id })),
    );
    return { gridOptions: cells.map((cell) => ({ ...cell, selected: selectedKeys.has(cellKey(cell)) })) };
  },
  isAnswered({ gridOptions = [] }) {
    const answeredRowIds = new Set(selectedCells(gridOptions).map(({ rowId }) => rowId));
    return gridOptions.every(({ rowId }) => answeredRowIds.has(rowId));
  },
  errorKey: "gridOptions.row.min",
};
const ratingKind: Kind = {
  normalize: (_, { rating }) => ({ rating }),
  isAnswered: ({ rating }) => rating !== undefined,
  errorKey: "rating.required",
};
const texts = "surveys:components.externalForm.validation";
const kinds: Record<QuestionKind, Kind> = {
  text: { normalize: (_, { text = "" }) => ({ text }), isAnswered: ({ text }) => !!text?.trim(), errorKey: "required" },
  "check-group": choiceKind,
  "radio-group": choiceKind,
  "check-grid": gridKind,
  "radio-grid": gridKind,
  survey: ratingKind,
  evaluation: ratingKind,
};

export const normalizeAnswer = (question: ExternalQuestion, answer: Answer = {}) => kinds[question.fieldType].normalize(question, answer);

/** Returns the translation key of the error if an answer is missing or too long for the service. */
export function findAnswerError({ isRequired, fieldType }: ExternalQuestion, answer: Answer) {
  const { isAnswered, errorKey } = kinds[fieldType];
  if ((answer.text?.trim().length ?? 0) > surveysAnswer.fields.text.max) return `${texts}.max`;
  return isRequired && !isAnswered(answer) ? `${texts}.${errorKey}` : undefined;
}

/** Converts answers to the request. Only the selected cells of grids are included. */
export const toAnswersBody = (questions: ExternalQuestion[], answers: Answers) => ({
  answers: questions.map((question) => {
    const { text, gridOptions, ...answer } = normalizeAnswer(question, answers[question.id]);
    return { fieldId: question.id, ...answer, text: text?.trim(), gridOptions: selectedCells(gridOptions) };
  }),
});
export type AnswersBody = ReturnType<typeof toAnswersBody>;
