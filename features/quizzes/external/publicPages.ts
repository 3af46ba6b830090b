// Loaded by the feature's routes. The build recognizes the code of public pages by this file name.
export { QuizzesExternalPage } from "./QuizzesExternalPage.tsx";
