/*
 * Chooses a preview of the answer field by the kind of the question. Text, scale and grid kinds
 * have their own branches, evaluation questions show a notice, and the rest fall through to the
 * list of options.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { TextInput } from "#kit/form/TextInput.tsx";
import { GridChoiceTable } from "#kit/grid/GridChoiceTable.tsx";
import { linesOf } from "../external/answers.ts";
import { previewSliderPosition, SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";
import type { SurveyEntry } from "../store.ts";
import { ReadOnlyOptions } from "./ReadOnlyOptions.tsx";

export type SurveyQuestion = NonNullable<SurveyEntry["fields"]>[number];

type Props = { field: SurveyQuestion; scale?: Scale | null; /** Id of the element with the question. */ labelledBy: string };

/** Shows a disabled preview of the answer to a question. */
export function SurveysFieldViewContent({ field, scale, labelledBy }: Props) {
  const { fieldType, options } = field;
  const { t } = useTranslation("surveys");
  const text = (kind: string) => t(`surveys:components.fieldViewContent.${kind}`);
  switch (fieldType) {
    case "text":
      // The question is shown in another element, so the input takes its accessible name from that
      // element's id.
      return (
        <TextInput
          multiline
          minRows={3}
          placeholder={text("text")}
          slotProps={{ input: { readOnly: true }, htmlInput: { "aria-labelledby": labelledBy } }}
        />
      );
    case "survey":
      return <SurveysScaleInput scale={scale} defaultValue={previewSliderPosition} aria-labelledby={labelledBy} />;
    case "evaluation":
      return <Alert severity="info">{text("evaluation")}</Alert>;
    case "check-grid":
    case "radio-grid":
      // Both grid kinds share this branch and differ only in mode: one choice for "radio-grid",
      // checkboxes for "check-grid".
      return (
        <GridChoiceTable
          disabled
          mode={fieldType === "radio-grid" ? "radio" : "checkbox"}
          rows={linesOf(field, "row")}
          columns={linesOf(field, "column")}
        />
      );
    default:
      // Only "check-group" gets checkboxes. Any other kind that reaches this branch is shown with
      // radio buttons, so a new kind needs its own case if that does not fit.
      return <ReadOnlyOptions isMulti={fieldType === "check-group"} options={options} />;
  }
}
