import type { SurveyFieldType, SurveyType } from "#common/records/survey.ts";

const common: SurveyFieldType[] = ["text", "radio-group", "check-group", "radio-grid", "check-grid"];

/** The kinds of questions that a form of a type may ask. */
export const kindsFor = (type: SurveyType): SurveyFieldType[] => (type === "survey" || type === "evaluation" ? [type, ...common] : common);

/** Whether somebody may have to rate the answers. What is answered on the scale is a rating already. */
export const canBeRated = (type: SurveyType, kind: string) =>
  (type === "survey" || type === "evaluation") && kind !== "survey" && kind !== "evaluation";

type Label = { id?: string; label: string };

/** A question as its form holds it. */
export type QuestionValues = {
  id?: string;
  /** Chosen first, and never changed. */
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

/** A grid begins with one of each. */
export const newGrid = () => ({ columns: [{ label: "" }], rows: [{ label: "" }] });
