export { SurveysMultiSelectField, SurveysSingleSelectField } from "./pickers.tsx";
