import { AssignedLinksPage, quizLinks } from "#features/tokens/public.ts";
import { quizzes } from "../store.ts";

/** Who was asked to take a test and has not yet. */
export const QuizzesAssignPage = () => <AssignedLinksPage of={quizLinks} record={quizzes.hooks.useItem()} />;
