import type { SurveyFieldType, SurveyType } from "#common/records/survey.ts";

const common: SurveyFieldType[] = ["text", "radio-group", "check-group", "radio-grid", "check-grid"];

/** Returns the kinds of questions that a type of survey supports. */
export const kindsFor = (type: SurveyType): SurveyFieldType[] => (type === "survey" || type === "evaluation" ? [type, ...common] : common);

/** Checks whether answers can be reviewed. Answers on the scale are ratings already. */
export const canBeRated = (type: SurveyType, kind: string) =>
  (type === "survey" || type === "evaluation") && kind !== "survey" && kind !== "evaluation";

type Label = { id?: string; label: string };

/** Form values of a question. */
export type QuestionValues = {
  id?: string;
  /** Selected first; cannot be changed afterwards. */
  fieldType: SurveyFieldType | "";
  question: string;
  isRequired: boolean;
  verify: boolean;
  skillId: string | null;
  options: { text: string }[];
  grid: { columns: Label[]; rows: Label[] } | null;
};

export const newQuestion: QuestionValues = {
  fieldType: "",
  question: "",
  isRequired: false,
  verify: false,
  skillId: null,
  options: [],
  grid: null,
};

/** Creates a grid with one column and one row. */
export const newGrid = () => ({ columns: [{ label: "" }], rows: [{ label: "" }] });
