/*
 * Picks the input for a question by its field type and turns what the user enters into an
 * `Answer`. It holds no state: the current answer comes in through props, and each change goes out
 * through `onChange`. Types without a case of their own are answered on a scale.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { TextInput } from "#kit/form/TextInput.tsx";
import { toggleCell } from "#kit/grid/cells.ts";
import { cellKey } from "#kit/grid/cells.ts";
import { GridChoiceTable } from "#kit/grid/GridChoiceTable.tsx";
import { SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";
import { linesOf, type Answer, type ExternalQuestion } from "./answers.ts";
import { ChoiceAnswer } from "./ChoiceAnswer.tsx";

type AnswerFieldProps = {
  question: ExternalQuestion;
  /**
   * Only the part that fits the field type is read, for example `text` for a text question or
   * `rating` for a scale.
   */
  answer: Answer;
  /**
   * Needed only for scale questions. If it is missing, they show a notice instead of an input.
   */
  scale?: Scale | null;
  hasError: boolean;
  /** Id of the element with the question. */
  labelledBy: string;
  /**
   * Receives a complete answer rather than a patch. `SurveysExternalForm` replaces the stored
   * answer with it, so anything left out is lost.
   */
  onChange: (answer: Answer) => void;
};

/** Shows the input for the answer to a question. */
export function AnswerField({ question, answer, scale, hasError, labelledBy, onChange }: AnswerFieldProps) {
  const { t } = useTranslation("surveys");
  const { fieldType } = question;
  // The defaults let choices and grids start with nothing selected.
  const { text, rating, options = [], gridOptions = [] } = answer;
  switch (fieldType) {
    case "text":
      return (
        <TextInput
          multiline
          minRows={3}
          error={hasError}
          placeholder={t("surveys:components.externalForm.textPlaceholder")}
          value={text}
          onChange={({ target }) => onChange({ text: target.value })}
          slotProps={{ htmlInput: { "aria-labelledby": labelledBy } }}
        />
      );
    case "radio-group":
    case "check-group":
      return (
        <ChoiceAnswer
          isMulti={fieldType === "check-group"}
          options={question.options}
          selected={options}
          onChange={(selected) => onChange({ options: selected })}
          {...{ hasError, labelledBy }}
        />
      );
    case "radio-grid":
    case "check-grid": {
      // The mode goes to the table and to `toggleCell` alike, so that display and selection follow
      // the same rule. The table gets only the keys of selected cells, whereas `toggleCell` gets
      // the full list, including cells marked as not selected.
      const mode = fieldType === "radio-grid" ? "radio" : "checkbox";
      return (
        <GridChoiceTable
          mode={mode}
          rows={linesOf(question, "row")}
          columns={linesOf(question, "column")}
          selected={gridOptions.filter(({ selected }) => selected).map(cellKey)}
          onChange={(cell) => onChange({ gridOptions: toggleCell(gridOptions, mode, cell) })}
        />
      );
    }
    // A new field type ends up here unless it gets its own case, and would then be treated as a
    // scale question.
    default:
      // in the preview, surveys for evaluations have no scale, since each evaluation has its own
      if (!scale) return <Alert severity="info">{t(`surveys:components.fieldViewContent.${fieldType}`)}</Alert>;
      return (
        <SurveysScaleInput scale={scale} value={rating} aria-labelledby={labelledBy} onChange={(value) => onChange({ rating: value })} />
      );
  }
}
