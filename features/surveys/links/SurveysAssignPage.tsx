import { AssignedLinksPage, surveyLinks } from "#features/tokens/public.ts";
import { surveys } from "../store.ts";

/** Who was asked to fill in a form. */
export const SurveysAssignPage = () => <AssignedLinksPage of={surveyLinks} record={surveys.hooks.useItem()} />;
