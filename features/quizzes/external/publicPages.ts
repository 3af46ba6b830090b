export { QuizzesExternalPage } from "./QuizzesExternalPage.tsx";
