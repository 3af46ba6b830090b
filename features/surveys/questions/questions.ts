import type { SurveyFieldType, SurveyType } from "#common/records/survey.ts";

const common: SurveyFieldType[] = ["text", "radio-group", "check-group", "radio-grid", "check-grid"];

/**
 * Checks whether surveys of a type have a scale and a reviewer of their own. Surveys of the type "evaluation" use those of the evaluation,
 * and other types need none.
 */
export const hasScaleAndReviewer = (type: string | undefined) => type === "survey";

/** Checks for "survey" and "evaluation": the types of surveys with ratings, and the kinds of questions that are answered on their scale. */
const usesScale = (typeOrKind: string): typeOrKind is "survey" | "evaluation" => typeOrKind === "survey" || typeOrKind === "evaluation";

/** Returns the kinds of questions that a type of survey supports. */
export const kindsFor = (type: SurveyType): SurveyFieldType[] => (usesScale(type) ? [type, ...common] : common);

/** Checks whether a reviewer can rate the answers to a question. Answers on the scale are ratings already. */
export const canBeRated = (type: SurveyType, kind: string) => usesScale(type) && !usesScale(kind);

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
