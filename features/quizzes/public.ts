import { lazyNamed } from "#core/lazy.ts";

export { quizResultStatusIcons } from "./icons.tsx";
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
/** Lists the test results that the user is responsible for. */
export const ResponsibleResults = lazyNamed(() => import("./results/ResponsibleResults.tsx"), "ResponsibleResults");
