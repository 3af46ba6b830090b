/*
 * Carries out what a step prescribes when a candidate enters it. `runStepAutomations` first queues
 * a job if the archiving rule lies in the future, then goes through the step's automations and
 * runs those with a confirmation: a form or test is assigned and its link can be emailed, a mail
 * is sent, and immediate archiving is only reported to the caller. Each handled automation leaves
 * a history entry, including one that the user declined. The functions for due dates and pending
 * steps are exported, so that other code can compute the same dates and payloads.
 */
import type { Id } from "#common/api.ts";
import { dayOfMonth, partsOf } from "#common/calendarDays.ts";
import { fillTemplate, recipientFields } from "#common/emailTemplates.ts";
import type { Permission } from "#common/permissions/index.ts";
import { automation, automationArchivation, type Automation, type AutomationArchivation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { message, messageAccount } from "#common/records/message.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey, type Survey } from "#common/records/survey.ts";
import { template } from "#common/records/template.ts";
import { readValue } from "#common/values.ts";
import { dayOf, startOfDay } from "../../engine/calendar.ts";
import { day } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import type { StepEntry } from "../../engine/feature.ts";
import { addJob } from "../../engine/jobs.ts";
import { invalidFields, unprocessable } from "../../engine/httpError.ts";
import { personOf } from "../../engine/sessions.ts";
import { composeEmail } from "../messages/public.ts";
import { assignToCandidate as assignTest } from "../quizzes/public.ts";
import { assignToCandidate as assignForm } from "../surveys/public.ts";
import { addHiringHistory, type ChangeContext } from "../candidates/public.ts";
import { revokeMisdirectedLinks } from "./misdirectedLinks.ts";

/** Returns the automations of a step: the vacancy's own ones, otherwise those of the dictionary. */
function automationsOf(store: Store, { vacancyId }: CandidatesVacancy, stepId: Id): Automation[] {
  // The vacancy's own automations replace those of the dictionary as a whole. If a vacancy has one
  // mail automation of its own for a step, a test that the dictionary attaches to that step is not
  // used.
  const own = store.find(
    automation,
    "vacancyStepId IN (SELECT id FROM vacancyStep WHERE vacancyId = ? AND stepId = ?) ORDER BY ordering",
    vacancyId,
    stepId,
  );
  // An empty result for the vacancy means that the dictionary applies, so a vacancy cannot express
  // "no automations" through its own rows.
  return own.length > 0 ? own : store.find(automation, "stepId = ? ORDER BY ordering", stepId);
}

/**
 * Returns the first rule found, or undefined for an automation without one, such as a mail.
 */
const ruleOf = (store: Store, { id }: Automation): AutomationArchivation | undefined =>
  store.find(automationArchivation, "automationId = ?", id)[0];

/**
 * Schedules a step's archiving rule, and runs the automations that the user has confirmed. Returns whether the hiring has to be archived,
 * which `writeHiring` does.
 */
export function runStepAutomations({ hiring, stepId, confirmations, ...context }: StepEntry): boolean {
  // Scheduling comes before the confirmations are read and does not depend on them: a rule with a
  // later date applies even if the user confirmed nothing.
  scheduleArchiving(context, hiring, stepId);
  const confirmationRows = (Array.isArray(confirmations) ? confirmations : []) as (Row | null)[];
  let isArchived = false;
  for (const action of automationsOf(context.store, hiring, stepId)) {
    // If an id is sent twice, the last confirmation counts. Entries that are null are skipped.
    const confirmation = confirmationRows.findLast((one) => one?.id === action.id);
    const archivingRule = ruleOf(context.store, action)?.rule;
    // A scheduled rule is left to the job queued above. Running it here as well would archive the
    // candidate on entering the step.
    const isScheduled = archivingRule && archivingRule !== "immediately";
    if (!confirmation || isScheduled) continue;
    const options = (confirmation.additional ?? {}) as Row;
    // A confirmation whose `enable` is not exactly `true` runs nothing, but is still recorded in
    // the history as not run. An automation without a confirmation leaves no entry.
    const outcome = confirmation.enable === true ? runAutomation(context, hiring, action, options) : notRun;
    addAutomationHistory(context, hiring, action, outcome, options);
    isArchived ||= outcome.hasRun && action.type === "archivation";
  }
  return isArchived;
}

const deletedText = {
  en: "The form or test of this step was deleted. Select another one, or do not apply the automation",
  ua: "Опитування або тест цього етапу видалено. Виберіть інше або не застосовуйте автоматизацію",
  ru: "Опрос или тест этого этапа удален. Выберите другой или не применяйте автоматизацию",
};

type Outcome = { hasRun: boolean; hasSentEmail: boolean };
const notRun: Outcome = { hasRun: false, hasSentEmail: false };

/**
 * Archiving has no effect here; its outcome makes `runStepAutomations` return true. A mail has run
 * only if it was sent, whereas a form or test has run once it is assigned, even if its email could
 * not be sent.
 */
function runAutomation(context: ChangeContext, { candidateId }: CandidatesVacancy, action: Automation, options: Row): Outcome {
  const { author, clientUrl = "" } = context;
  if (action.type === "archivation") return { hasRun: true, hasSentEmail: false };
  if (action.type === "mail") {
    const hasSentEmail = sendEmail(context, candidateId, action, options);
    return { hasRun: hasSentEmail, hasSentEmail };
  }
  // At most one of the two is defined, since `formOf` and `testOf` each return undefined for other
  // types.
  const [form, test] = [formOf(context, action, options), testOf(context, action, options)];
  const link = form
    ? assignForm(context, form, candidateId, author, clientUrl)
    : test && assignTest(context, test, candidateId, author, clientUrl);
  // Reached when no form or test is selected or stored, or when the selected one no longer exists.
  if (!link) throw unprocessable(deletedText);
  // The assignment comes first because the email needs its link.
  const hasSentEmail = options.mailSend === true && sendEmail(context, candidateId, action, options, link);
  // Deletes earlier links to the same form or test that were sent to a former email address.
  if (hasSentEmail) revokeMisdirectedLinks(context.store, candidateId, link);
  return { hasRun: true, hasSentEmail };
}

/** Returns the email of an automation. The user's changes to it only count with permission to write messages. */
function emailOf({ store, author }: ChangeContext, action: Automation, options: Row) {
  // Without an author, as without the permission, the stored values of the automation are used.
  const canWrite = !!author && !!personOf(store, author)?.can("messages.module.candidates.write");
  // An empty string counts as unchanged and falls back to the stored value. This differs from
  // `text` below, where an empty string replaces the template and so keeps `sendEmail` from
  // sending.
  const valueOf = (property: "theme" | "templateId" | "messageAccountId") =>
    canWrite && typeof options[property] === "string" && options[property] ? options[property] : action[property];
  return {
    theme: valueOf("theme"),
    templateId: valueOf("templateId"),
    accountId: valueOf("messageAccountId"),
    text: canWrite && typeof options.text === "string" ? options.text : undefined,
  };
}

/** Sends the email if it has a sender, a recipient, a subject and a text. Returns whether it was sent. */
function sendEmail(context: ChangeContext, candidateId: Id, action: Automation, options: Row, link?: string): boolean {
  const { store, author } = context;
  const { theme, templateId, accountId, text: customText } = emailOf(context, action, options);
  const person = store.get(candidate, candidateId)!;
  const templateText = (templateId && store.get(template, templateId)?.text) || "";
  // For a form this gives `{{form.link}}`, for a test `{{test.link}}`. The same string is the key
  // under which the link is filled in below.
  const placeholder = `{{${action.type}.link}}`;
  // The placeholder is appended to the template's text only. A text from the user is taken as it
  // is, so it contains the link only where the user left the placeholder. With a link and no
  // template, the email consists of the link.
  const text = customText ?? (link ? `${templateText}\n\n${placeholder}` : templateText);
  if (!person.email || !accountId || !theme || !text.trim()) return false;
  // The user can have changed subject and text, which have the same length limits as stored ones.
  const errors = [readValue(automation.fields.theme, theme), readValue(message.fields.message, text)].flatMap(({ error }) => error ?? []);
  if (errors.length > 0) throw invalidFields({ automationParams: errors });
  // The link is merged into the recipient's values, so that one call of `fillTemplate` replaces
  // both.
  const values = { ...recipientFields({ candidates: [person], users: [] }), ...(link && { [placeholder]: link }) };
  const to = { type: "candidates", id: candidateId, address: person.email } as const;
  return composeEmail(store, accountId, to, { subject: theme, text: fillTemplate(text, values), author });
}

/** Returns the id of the form or test that the user has selected, if the user can read forms or tests, otherwise the default. */
function selectedOr({ store, author }: ChangeContext, defaultId: Id | null, selected: unknown, key: Permission): Id | null {
  // A selection without the permission is ignored rather than refused. An empty string counts as a
  // selection, which leads to no form or test at all.
  const canSelect = !!author && !!personOf(store, author)?.can(key);
  return canSelect && typeof selected === "string" ? selected : defaultId;
}

function formOf(context: ChangeContext, { type, surveyId }: Automation, options: Row): Survey | undefined {
  const id = type === "form" && selectedOr(context, surveyId, options.surveyId, "surveys.forms.read");
  return id ? context.store.get(survey, id) : undefined;
}

function testOf(context: ChangeContext, { type, quizId }: Automation, options: Row): Stored<typeof quiz> | undefined {
  const id = type === "test" && selectedOr(context, quizId, options.quizId, "quizzes.tests.read");
  return id ? context.store.get(quiz, id) : undefined;
}

export function addAutomationHistory(
  context: ChangeContext,
  { id }: CandidatesVacancy,
  action: Automation,
  { hasRun, hasSentEmail }: Outcome,
  options: Row = {},
): void {
  // Resolves sender, subject and template with the same options as `sendEmail`, so that the entry
  // shows the user's changes where they counted. Names are copied into the payload, with null for
  // a record that is gone.
  const { store } = context;
  const { type, vacancyStepId, stepId } = action;
  const { theme, templateId, accountId } = emailOf(context, action, options);
  const email = {
    neededSendMail: type === "mail" || options.mailSend === true,
    mailSend: hasSentEmail,
    templateName: (templateId && store.get(template, templateId)?.name) || null,
    theme,
    messageAccountEmail: (accountId && store.get(messageAccount, accountId)?.email) || null,
  };
  // An automation of a vacancy's step refers to that step, one of the dictionary to the general
  // step. Archiving entries carry the rule in place of the email's details.
  const payload = {
    automation_id: action.id,
    enable: hasRun,
    targetType: vacancyStepId ? "vacancy_steps" : "steps",
    targetId: vacancyStepId ?? stepId,
    type,
    ...(type === "archivation" ? { archivationRule: ruleOf(store, action)?.rule } : email),
    ...(type === "form" && { surveyName: formOf(context, action, options)?.name ?? null }),
    ...(type === "test" && { quizName: testOf(context, action, options)?.name ?? null }),
  };
  addHiringHistory(context, id, { field: "automations", payload });
}

export const archivingJobName = "candidates.hirings.archive";
/** Payload of the archiving job: the step that the candidate entered. Archiving requires that they are still on it. */
export type PendingStep = { hiring: Id; stepId: Id; activatedAt: string };
export const pendingStep = ({ id }: CandidatesVacancy, stepId: Id, activatedAt: string): PendingStep => ({
  hiring: id,
  stepId,
  activatedAt,
});

/** Returns the scheduled archiving rule of a step, if there is one. */
export function scheduledRuleOf(store: Store, hiring: CandidatesVacancy, stepId: Id) {
  // Gives undefined in three cases: no archiving automation, one without a rule, and a rule that
  // applies immediately.
  const action = automationsOf(store, hiring, stepId).find(({ type }) => type === "archivation");
  const rule = action && ruleOf(store, action);
  return rule && rule.rule !== "immediately" ? { action, rule } : undefined;
}

/** Schedules archiving for a candidate who enters a step. */
function scheduleArchiving({ store, at }: ChangeContext, hiring: CandidatesVacancy, stepId: Id): void {
  // The same moment serves as the start of the waiting time and as part of the job's payload, so
  // both describe the same entry into the step.
  const activatedAt = at.toISOString();
  const scheduledRule = scheduledRuleOf(store, hiring, stepId);
  if (scheduledRule)
    addJob(store, archivingJobName, dueAt(store, scheduledRule.rule, activatedAt), pendingStep(hiring, stepId, activatedAt));
}

export function dueAt(store: Store, rule: AutomationArchivation, activatedAt: string): Date {
  const start = new Date(activatedAt);
  // Adds whole multiples of `day` to the moment of entry. The calendar rules below instead begin
  // at the start of the matching day.
  if (rule.rule === "afterTime") return new Date(start.getTime() + rule.days! * day);
  return new Date(startOfDay(store, nextMatchingDay(dayOf(store, start), rule))!);
}

/** Returns the next day that matches a rule. A day that a month lacks is its last day. @internal */
export function nextMatchingDay(
  after: string,
  { frequency, months, days }: Pick<AutomationArchivation, "frequency" | "months" | "days">,
): string {
  // Tries the current month or year first, then later ones, until a day lies strictly after the
  // given one. With `days` 31 and a start on 2026-01-31, offset 0 gives that same day, which is
  // not later, and offset 1 gives 2026-02-28. Days are compared as text, which works because year,
  // month and day stand in this order. The month can exceed the end of the year, so `dayOfMonth`
  // has to carry it over.
  const [year, month] = partsOf(after);
  for (let offset = 0; ; offset += 1) {
    const found = frequency === "years" ? dayOfMonth(year + offset, months!, days!) : dayOfMonth(year, month + offset, days!);
    if (found > after) return found;
  }
}
