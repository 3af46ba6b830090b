export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
