/** Whether a hiring step can hand a test out by itself. */
export const hasQuizzes: boolean = true;
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
