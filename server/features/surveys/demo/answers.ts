/*
 * Derives sample answers, in the shape that `readAnswers` takes, from the respondent's index and
 * the question's position alone, so the same form and index give the same answers again.
 */
import { isGrid } from "#common/records/survey.ts";
import { positions } from "#common/scales.ts";
import type { Row } from "../../../engine/data/table.ts";
import type { FormQuestion, OpenedForm } from "../external.ts";
import { sampleTexts } from "./forms.ts";

/** Ratings from 0 (worst) to 1 (best), mostly good. */
const moods = [0.9, 0.7, 0.95, 0.5, 0.8, 0.99, 0.3, 0.85, 0.6, 0.75, 0.1];

/** Returns the answers of a respondent by their index. */
export const demoAnswers = ({ questions, scale }: Pick<OpenedForm, "questions" | "scale">, respondentIndex: number): Row[] =>
  questions.map((question, index) => ({ fieldId: question.id, ...answerTo(question, scale, respondentIndex + index * 3) }));

function answerTo({ fieldType, isRequired, options, gridOptions }: FormQuestion, scale: OpenedForm["scale"], seed: number): Row {
  // Wraps around, so any seed fits, but the list must not be empty.
  const pick = <T>(list: readonly T[], offset = 0): T => list[(seed + offset) % list.length]!;
  // The question's index adds multiples of 3, so respondents 0, 3, 6 and so on skip all their
  // optional text questions.
  const skipsOptional = seed % 3 === 0;
  if (fieldType === "text") return isRequired || !skipsOptional ? { text: pick(sampleTexts) } : {};
  if (fieldType === "radio-group") return { options: [pick(options).id] };
  // With four options, seed 5 picks indexes 1 and 2, while seed 4 picks 0 twice, which the set
  // reduces to one.
  if (fieldType === "check-group") return { options: [...new Set([pick(options).id, pick(options, seed).id])] };
  if (isGrid(fieldType)) {
    const [rows, columns] = (["row", "column"] as const).map((type) => gridOptions.filter((option) => option.type === type));
    return { gridOptions: rows!.map((row, offset) => ({ rowId: row.id, columnId: pick(columns!, offset).id, selected: true })) };
  }
  // Sorted from low to high, so that a mood of 0.99 on five values gives index 4 and 0.1 gives
  // index 0. Moods stay below 1, which keeps the index in range.
  const values = positions(scale)
    .map(({ value }) => value)
    .toSorted((a, b) => a - b);
  return { rating: values[Math.floor(pick(moods) * values.length)] };
}
