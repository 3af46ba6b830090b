// Loaded by `routes.tsx`. The build recognizes public pages by the name of this file.
export { SurveysExternalPage } from "./SurveysExternalPage.tsx";
