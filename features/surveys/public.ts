export { surveyResultReviewStatusIcons } from "./constants.tsx";
export { SurveysMultiSelectField, SurveysSingleSelectField } from "./pickers.tsx";
