import { AssignedLinksPage, quizLinks } from "#features/tokens/public.ts";
import { quizzes } from "../store.ts";

/** Lists people who were assigned a test and have not taken it yet. */
export const QuizzesAssignPage = () => <AssignedLinksPage of={quizLinks} record={quizzes.hooks.useItem()} />;
