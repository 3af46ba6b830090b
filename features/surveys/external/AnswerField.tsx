import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { linesOf, type ExternalQuestion } from "./answers.ts";
import {
  SurveysExternalCheckAnswer,
  SurveysExternalGridAnswer,
  SurveysExternalRadioAnswer,
  SurveysExternalScaleAnswer,
  SurveysExternalTextAnswer,
} from "./fields.tsx";

type AnswerFieldProps = {
  question: ExternalQuestion;
  /** Where the answer stands in the form. */ at: string;
  scale?: Scale | null;
  labelledBy: string;
};

/** What a question is answered with. */
export function AnswerField({ question, at, scale, labelledBy }: AnswerFieldProps) {
  const { t } = useTranslation("surveys");
  const { fieldType, isRequired, options } = question;
  const shared = { required: !!isRequired, labelledBy };
  switch (fieldType) {
    case "text":
      return <SurveysExternalTextAnswer fieldName={`${at}.text`} {...shared} />;
    case "radio-group":
      return <SurveysExternalRadioAnswer fieldName={`${at}.options`} options={options} {...shared} />;
    case "check-group":
      return <SurveysExternalCheckAnswer fieldName={`${at}.options`} options={options} {...shared} />;
    case "radio-grid":
    case "check-grid":
      return (
        <SurveysExternalGridAnswer
          fieldName={`${at}.gridOptions`}
          mode={fieldType === "radio-grid" ? "radio" : "checkbox"}
          rows={linesOf(question, "row")}
          columns={linesOf(question, "column")}
        />
      );
    default:
      // the form of an evaluation has no scale before somebody is evaluated
      if (!scale) return <Alert severity="info">{t(`surveys:components.fieldViewContent.${fieldType}`)}</Alert>;
      return <SurveysExternalScaleAnswer fieldName={`${at}.rating`} scale={scale} {...shared} />;
  }
}
