/** Whether a hiring step can hand a form out by itself. */
export const hasSurveys: boolean = true;
export { SurveysMultiSelectField, SurveysSingleSelectField } from "./pickers.tsx";
