export { SurveysExternalPage } from "./SurveysExternalPage.tsx";
