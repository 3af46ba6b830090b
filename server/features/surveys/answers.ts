/*
 * Turns the answers sent for an opened form into one parsed answer per question, or throws. The
 * entry point matches the sent entries to the form's current questions by `fieldId`, then a reader
 * chosen by question type checks each value against the question's own options, grid or scale. The
 * check for required questions comes last, on the parsed values. The first problem ends the
 * reading, so a caller gets either a complete list or a single error under `answers`.
 */
import type { Id } from "#common/api.ts";
import { isGrid, isGroup } from "#common/records/survey.ts";
import { positionOf } from "#common/scales.ts";
import { surveysAnswer } from "#common/records/surveyResult.ts";
import { readValue } from "#common/values.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields, type FieldError } from "../../engine/httpError.ts";
import type { FormQuestion, OpenedForm } from "./external.ts";

/** An answer to a question. Only the property for the question's type has a value, or none if the question was not answered. */
export type ParsedAnswer = {
  question: FormQuestion;
  text: string | null;
  rating: number | null;
  options: Id[];
  cells: { rowId: Id; columnId: Id }[];
};

const formChanged = {
  en: "This form was changed meanwhile. Please choose again and send your answers",
  ua: "Це опитування тим часом змінили. Виберіть ще раз і надішліть відповіді",
  ru: "Этот опрос тем временем изменили. Выберите еще раз и отправьте ответы",
};

/**
 * Typed as `never`, so it can stand as a branch of a conditional expression without changing the
 * type of the result.
 */
const fail = (error: FieldError): never => {
  throw invalidFields({ answers: [error] });
};

/**
 * Anything but an array counts as an empty list, which then fails only at required questions.
 */
const listOf = (sent: unknown): unknown[] => (Array.isArray(sent) ? sent : []);

function readOptions({ fieldType, options }: FormQuestion, sent: unknown): Id[] {
  // The set drops repeated ids, so [a, a] passes as one choice in a radio group.
  const selectedIds = [...new Set(listOf(sent))];
  if (!selectedIds.every((id) => options.some((option) => option.id === id))) fail({ message: formChanged });
  return fieldType === "radio-group" && selectedIds.length > 1 ? fail({ message: "choice" }) : (selectedIds as Id[]);
}

function readCells({ fieldType, gridOptions }: FormQuestion, sent: unknown): ParsedAnswer["cells"] {
  const cells = new Map<string, { rowId: Id; columnId: Id }>();
  for (const cell of listOf(sent) as (Row | null)[]) {
    // Only an explicit false skips a cell. One without `selected` counts as selected.
    if (cell?.selected === false) continue;
    // The lookup compares the type as well, so a column's id sent as `rowId` finds nothing and is
    // rejected below.
    const [rowId, columnId] = (["row", "column"] as const).map(
      (type) => gridOptions.find((option) => option.type === type && option.id === cell?.[`${type}Id`])?.id,
    );
    if (!rowId || !columnId) return fail({ message: formChanged });
    // Keyed by both ids, so a cell that was sent twice does not look like two answers in its row.
    cells.set(`${rowId}-${columnId}`, { rowId, columnId });
  }
  const selected = [...cells.values()];
  // Two cells in the same row leave fewer distinct rows than cells, here 1 < 2.
  const isRowAnsweredTwice = fieldType === "radio-grid" && new Set(selected.map(({ rowId }) => rowId)).size < selected.length;
  return isRowAnsweredTwice ? fail({ message: "choice" }) : selected;
}

/** Accepts only values that the scale has. */
function readRating(scale: OpenedForm["scale"], sent: unknown): number | null {
  if (sent === undefined || sent === null) return null;
  return scale && positionOf(scale, sent) !== undefined ? (sent as number) : fail({ message: "choice" });
}

function readText(sent: unknown): string | null {
  const result = readValue(surveysAnswer.fields.text, sent ?? null);
  return result.error ? fail(result.error) : (result.value as string | null);
}

const isAnsweredOnScale = ({ fieldType }: FormQuestion) => fieldType === "survey" || fieldType === "evaluation";

function readAnswer(question: FormQuestion, scale: OpenedForm["scale"], sent: Row): ParsedAnswer {
  const { fieldType, isRequired, gridOptions } = question;
  const answer: ParsedAnswer = {
    question,
    text: fieldType === "text" ? readText(sent.text) : null,
    rating: isAnsweredOnScale(question) ? readRating(scale, sent.rating) : null,
    options: isGroup(fieldType) ? readOptions(question, sent.options) : [],
    cells: isGrid(fieldType) ? readCells(question, sent.gridOptions) : [],
  };
  const rows = gridOptions.filter(({ type }) => type === "row");
  // a grid needs an answer in each row
  const isAnswered = isGrid(fieldType)
    ? rows.every(({ id }) => answer.cells.some(({ rowId }) => rowId === id))
    : answer.text !== null || answer.rating !== null || answer.options.length > 0;
  // A rating of 0 counts as answered, since ratings are compared with null.
  return isRequired && !isAnswered ? fail({ message: "required" }) : answer;
}

/** Returns an answer for each question. Answers to questions that were deleted meanwhile are ignored. */
export function readAnswers({ questions, scale }: Pick<OpenedForm, "questions" | "scale">, sent: unknown): ParsedAnswer[] {
  // If a `fieldId` occurs twice, the later entry wins.
  const answersByField = new Map(listOf(sent).map((answer) => [(answer as Row | null)?.fieldId, answer as Row]));
  return questions.map((question) => readAnswer(question, scale, answersByField.get(question.id) ?? {}));
}
