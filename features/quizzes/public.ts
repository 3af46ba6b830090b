import { lazyNamed } from "#core/lazy.ts";

export { quizResultStatusIcons } from "./icons.tsx";
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
export const ResponsibleResults = lazyNamed(() => import("./results/ResponsibleResults.tsx"), "ResponsibleResults");
