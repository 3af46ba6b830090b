import { lazyNamed } from "#core/lazy.ts";

export { quizResultStatusIcons } from "./marks.tsx";
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
export const ResponsibleResults = lazyNamed(() => import("./results/LookedAfterResults.tsx"), "ResponsibleResults");
