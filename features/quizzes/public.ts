import { lazyNamed } from "#core/lazy.ts";

export { quizResultStatusIcons } from "./marks.tsx";
export { QuizzesMultiSelectField, QuizzesSingleSelectField } from "./pickers.tsx";
export const LookedAfterResults = lazyNamed(() => import("./results/LookedAfterResults.tsx"), "LookedAfterResults");
