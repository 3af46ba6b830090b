import { AssignedLinksPage, surveyLinks } from "#features/tokens/public.ts";
import { surveys } from "../store.ts";

/** Lists the people to whom a survey is assigned. */
export const SurveysAssignPage = () => <AssignedLinksPage of={surveyLinks} record={surveys.hooks.useItem()} />;
