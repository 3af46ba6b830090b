/*
 * Renders a submitted answer according to the kind of its question. `AnswerView` draws scales and
 * grids itself and passes the other kinds to `AnswerText`, which handles text and option groups.
 * `AnswerText` is exported separately because the rating card shows the answer next to an editable
 * scale of its own.
 */
import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { cellKey } from "#kit/grid/cells.ts";
import { GridChoiceTable } from "#kit/grid/GridChoiceTable.tsx";
import { ReadOnlyOptions } from "../questions/ReadOnlyOptions.tsx";
import { SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";
import type { AnswerEntry } from "./rules.ts";

/** Shows a text answer or the selected options. Renders nothing for other kinds of questions. */
export function AnswerText({ answer: { fieldType, text, fieldOptions } }: { answer: AnswerEntry }) {
  const { t } = useTranslation("surveys");
  if (fieldType === "text")
    return (
      <p className={`rounded-md border border-line-soft bg-sunken px-3 py-2 wrap-anywhere whitespace-pre-wrap ${text ? "" : "text-muted"}`}>
        {text || t("surveys.results:pages.info.answersSection.empty")}
      </p>
    );
  if (fieldType !== "check-group" && fieldType !== "radio-group") return null;
  return <ReadOnlyOptions isMulti={fieldType === "check-group"} options={fieldOptions} />;
}

/**
 * `labelledBy` is the id of the element with the question. Only the scale input uses it.
 */
type AnswerViewProps = { answer: AnswerEntry; scale?: Scale | null; labelledBy: string };

/** Shows an answer, read-only. */
export function AnswerView({ answer, scale, labelledBy }: AnswerViewProps) {
  // These defaults replace undefined but not null, which is why both lists get another `??` where
  // they are used.
  const { fieldType, rating, gridOptions = [], gridOptionAnswers = [] } = answer;
  if (fieldType === "survey" || fieldType === "evaluation")
    return <SurveysScaleInput scale={scale} value={rating} disabled aria-labelledby={labelledBy} />;
  // Past this line only the two grid kinds are left, so "checkbox" below can only mean
  // "check-grid".
  if (fieldType !== "check-grid" && fieldType !== "radio-grid") return <AnswerText answer={answer} />;
  const lines = (type: "row" | "column") => (gridOptions ?? []).filter((option) => option.type === type);
  return (
    <GridChoiceTable
      disabled
      mode={fieldType === "radio-grid" ? "radio" : "checkbox"}
      rows={lines("row")}
      columns={lines("column")}
      selected={(gridOptionAnswers ?? []).map(cellKey)}
    />
  );
}
