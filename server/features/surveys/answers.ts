import type { Id } from "#common/api.ts";
import { isGrid, isGroup } from "#common/records/survey.ts";
import { positionOf } from "#common/scales.ts";
import { surveysAnswer } from "#common/records/surveyResult.ts";
import { readValue } from "#common/values.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid, type FieldError } from "../../engine/refusal.ts";
import type { Asked, Opened } from "./external.ts";

/** An answer to a question; null if it was left out. */
export type Answered = { question: Asked; text: string | null; rating: number | null; options: Id[]; cells: { rowId: Id; columnId: Id }[] };

const changed = {
  en: "This form was changed meanwhile. Please choose again and send your answers",
  ua: "Це опитування тим часом змінили. Виберіть ще раз і надішліть відповіді",
  ru: "Этот опрос тем временем изменили. Выберите еще раз и отправьте ответы",
};

const fail = (fault: FieldError): never => {
  throw invalid({ answers: [fault] });
};

const listOf = (sent: unknown): unknown[] => (Array.isArray(sent) ? sent : []);

function readOptions({ fieldType, options }: Asked, sent: unknown): Id[] {
  const chosen = [...new Set(listOf(sent))];
  if (!chosen.every((id) => options.some((option) => option.id === id))) fail({ message: changed });
  return fieldType === "radio-group" && chosen.length > 1 ? fail({ message: "choice" }) : (chosen as Id[]);
}

function readCells({ fieldType, gridOptions }: Asked, sent: unknown): Answered["cells"] {
  const cells = new Map<string, { rowId: Id; columnId: Id }>();
  for (const cell of listOf(sent) as (Row | null)[]) {
    if (cell?.selected === false) continue;
    const [rowId, columnId] = (["row", "column"] as const).map(
      (type) => gridOptions.find((option) => option.type === type && option.id === cell?.[`${type}Id`])?.id,
    );
    if (!rowId || !columnId) return fail({ message: changed });
    cells.set(`${rowId}-${columnId}`, { rowId, columnId });
  }
  const chosen = [...cells.values()];
  const isTwice = fieldType === "radio-grid" && new Set(chosen.map(({ rowId }) => rowId)).size < chosen.length;
  return isTwice ? fail({ message: "choice" }) : chosen;
}

/** Returns the exact value of a position on the scale. */
function readRating(scale: Opened["scale"], sent: unknown): number | null {
  if (sent === undefined || sent === null) return null;
  return scale && positionOf(scale, sent) !== undefined ? (sent as number) : fail({ message: "choice" });
}

function readText(sent: unknown): string | null {
  const result = readValue(surveysAnswer.fields.text, sent ?? null);
  return result.fault ? fail(result.fault) : (result.value as string | null);
}

const isRated = ({ fieldType }: Asked) => fieldType === "survey" || fieldType === "evaluation";

function readAnswer(question: Asked, scale: Opened["scale"], sent: Row): Answered {
  const { fieldType, isRequired, gridOptions } = question;
  const answer: Answered = {
    question,
    text: fieldType === "text" ? readText(sent.text) : null,
    rating: isRated(question) ? readRating(scale, sent.rating) : null,
    options: isGroup(fieldType) ? readOptions(question, sent.options) : [],
    cells: isGrid(fieldType) ? readCells(question, sent.gridOptions) : [],
  };
  const rows = gridOptions.filter(({ type }) => type === "row");
  const isThere = isGrid(fieldType)
    ? rows.every(({ id }) => answer.cells.some(({ rowId }) => rowId === id))
    : answer.text !== null || answer.rating !== null || answer.options.length > 0;
  return isRequired && !isThere ? fail({ message: "required" }) : answer;
}

/** Returns an answer for each question. Answers to questions that were deleted meanwhile are ignored. */
export function readAnswers({ questions, scale }: Pick<Opened, "questions" | "scale">, sent: unknown): Answered[] {
  const given = new Map(listOf(sent).map((answer) => [(answer as Row | null)?.fieldId, answer as Row]));
  return questions.map((question) => readAnswer(question, scale, given.get(question.id) ?? {}));
}
