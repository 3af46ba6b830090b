import { isGrid, isGroup } from "#common/records/survey.ts";
import { positions } from "#common/scales.ts";
import type { Row } from "../../../engine/data/table.ts";
import type { Asked, Opened } from "../external.ts";
import { writings } from "./forms.ts";

/** Ratings from 0 to 1, mostly good. */
const moods = [0.9, 0.7, 0.95, 0.5, 0.8, 0.99, 0.3, 0.85, 0.6, 0.75, 0.1];

/** Returns the answers of a respondent by their index. */
export const answersAt = ({ questions, scale }: Pick<Opened, "questions" | "scale">, place: number): Row[] =>
  questions.map((question, index) => ({ fieldId: question.id, ...answerTo(question, scale, place + index * 3) }));

function answerTo({ fieldType, isRequired, options, gridOptions }: Asked, scale: Opened["scale"], turn: number): Row {
  const pick = <T>(list: readonly T[], further = 0): T => list[(turn + further) % list.length]!;
  if (fieldType === "text") return isRequired || turn % 3 > 0 ? { text: pick(writings) } : {};
  if (isGroup(fieldType))
    return { options: [...new Set([pick(options).id, ...(fieldType === "check-group" ? [pick(options, turn).id] : [])])] };
  if (isGrid(fieldType)) {
    const [rows, columns] = (["row", "column"] as const).map((type) => gridOptions.filter((option) => option.type === type));
    return { gridOptions: rows!.map((row, further) => ({ rowId: row.id, columnId: pick(columns!, further).id, selected: true })) };
  }
  const worths = positions(scale)
    .map(({ value }) => value)
    .toSorted((a, b) => a - b);
  return { rating: worths[Math.floor(pick(moods) * worths.length)] };
}
