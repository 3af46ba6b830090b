export { surveyResultReviewStatusIcons, surveyScaleTypeIcons } from "./constants.tsx";
export { AssignableSurveyField, SurveysMultiSelectField, SurveysSingleSelectField } from "./pickers.tsx";
export { surveyIconicIcons, surveyMoodFaceIcons } from "./scale/icons.tsx";
