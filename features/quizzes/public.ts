export { quizResultStatusIcons } from "./marks.tsx";
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
