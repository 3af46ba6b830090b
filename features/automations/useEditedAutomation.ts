/*
 * Turns the ids chosen in the automation form into an automation that carries the related records
 * themselves. The lookups are hooks, so they run on each render in a fixed order, and the returned
 * function can then be called outside rendering.
 */
import { useRecordLookup } from "#core/records/useRecords.ts";
import { sendsEmail, ruleOf, type AutomationEntry, type AutomationFormValues } from "./rules.ts";

/** Returns a function that converts form values to an automation with its related records. */
export function useEditedAutomation() {
  const findTemplate = useRecordLookup<AutomationEntry["template"]>("template");
  const findAccount = useRecordLookup<AutomationEntry["messageAccount"]>("messageAccount");
  const findSurvey = useRecordLookup<AutomationEntry["survey"]>("survey");
  const findQuiz = useRecordLookup<AutomationEntry["quiz"]>("quiz");
  return (values: AutomationFormValues) => {
    const { type, templateId, messageAccountId, surveyId, quizId } = values;
    // If no email is sent this is false, and spreading false adds no keys, so a template or
    // account left over in the form values does not reach the result.
    const email = sendsEmail(values) && { template: findTemplate(templateId), messageAccount: findAccount(messageAccountId) };
    // The cast is needed because form values give the result no id.
    return { type, ...email, survey: findSurvey(surveyId), quiz: findQuiz(quizId), archivation: ruleOf(values) } as AutomationEntry;
  };
}
