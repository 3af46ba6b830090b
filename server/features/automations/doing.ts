/*
 * Runs the automations of a hiring step when a candidate enters it, and works out when scheduled
 * archiving is due. `enterStep` schedules archiving first, then takes the step's automations in
 * order, applies those that the user agreed to, and notes each answered one in the history. Forms
 * and tests are handed out as links, which an email can carry. Sending and noting both take their
 * values from `letterOf`, so the history matches the email. The functions at the end turn an
 * archiving rule into a date.
 */
import type { Id } from "#common/api.ts";
import { fillTemplate, recipientFields } from "#common/letters.ts";
import type { Permission } from "#common/permissions/index.ts";
import { automation, automationArchivation, type Automation, type AutomationArchivation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { message, messageAccount } from "#common/records/message.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey, type Survey } from "#common/records/survey.ts";
import { template } from "#common/records/template.ts";
import { readValue } from "#common/values.ts";
import { dayOf, startOf } from "../../engine/calendar.ts";
import { day } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import type { StepEntry } from "../../engine/feature.ts";
import { scheduleIn } from "../../engine/jobs.ts";
import { invalid } from "../../engine/refusal.ts";
import { personOf } from "../../engine/sessions.ts";
import { composeEmail } from "../messages/public.ts";
import { assignToCandidate as askByTest } from "../quizzes/public.ts";
import { assignToCandidate as askByForm } from "../surveys/public.ts";
import { type Hand, note } from "../candidates/public.ts";
import { endLinksSentAstray } from "./astray.ts";

/** Returns the automations of a step: the vacancy's own ones, otherwise those of the dictionary. */
function automationsOf(store: Store, { vacancyId }: CandidatesVacancy, stepId: Id): Automation[] {
  // Own automations replace those of the dictionary completely. If the vacancy has just an email
  // of its own on this step, an archiving rule of the dictionary no longer applies there.
  const own = store.find(
    automation,
    "vacancyStepId IN (SELECT id FROM vacancyStep WHERE vacancyId = ? AND stepId = ?) ORDER BY ordering",
    vacancyId,
    stepId,
  );
  return own.length > 0 ? own : store.find(automation, "stepId = ? ORDER BY ordering", stepId);
}

const ruleOf = (store: Store, { id }: Automation): AutomationArchivation | undefined =>
  store.find(automationArchivation, "automationId = ?", id)[0];

/** Runs the confirmed automations of a step, and returns whether one closes the hiring. */
export function enterStep({ hiring, stepId, agreed, ...hand }: StepEntry): boolean {
  // Comes before the answers are read, because a scheduled rule applies whatever the user agreed
  // to.
  awaitArchiving(hand, hiring, stepId);
  // Anything but a list counts as no answers, so nothing is run or noted.
  const answers = (Array.isArray(agreed) ? agreed : []) as (Row | null)[];
  let isArchived = false;
  for (const found of automationsOf(hand.store, hiring, stepId)) {
    // If an automation is answered twice, the last answer counts. Entries that are null are passed
    // over.
    const answer = answers.findLast((one) => one?.id === found.id);
    const rule = ruleOf(hand.store, found)?.rule;
    // Scheduled archiving needs no confirmation.
    if (!answer || (rule && rule !== "immediately")) continue;
    const chosen = (answer.additional ?? {}) as Row;
    // Nothing but `true` is consent. Any other value is noted as refused, whereas an automation
    // without an answer leaves no note.
    const done = answer.enable === true ? apply(hand, hiring, found, chosen) : refused;
    noteAutomation(hand, hiring, found, done, chosen);
    // The loop goes on after archiving, so later automations of the step still run.
    isArchived ||= done.enable && found.type === "archivation";
  }
  return isArchived;
}

/** Whether the automation ran, and whether it sent an email. */
type Done = { enable: boolean; mailSend: boolean };
/**
 * Stands for an automation that the user declined, and for a form or test that gave no link.
 */
const refused: Done = { enable: false, mailSend: false };

/**
 * Archiving is merely reported here, and `enterStep` passes it on to its caller. An email counts
 * as run if it was sent, but a form or test counts as run once it has a link, even if its email
 * could not be sent.
 */
function apply(hand: Hand, { candidateId }: CandidatesVacancy, found: Automation, chosen: Row): Done {
  const { author, web = "" } = hand;
  if (found.type === "archivation") return { enable: true, mailSend: false };
  if (found.type === "mail") {
    const mailSend = write(hand, candidateId, found, chosen);
    return { enable: mailSend, mailSend };
  }
  // At most one of the two is set, because each lookup requires its own type.
  const [form, test] = [formOf(hand, found, chosen), testOf(hand, found, chosen)];
  const link = form ? askByForm(hand, form, candidateId, author, web) : test && askByTest(hand, test, candidateId, author, web);
  if (!link) return refused;
  const mailSend = chosen.mailSend === true && write(hand, candidateId, found, chosen, link);
  // Has to follow a successful `write`, which proves that the candidate has an email address.
  // `endLinksSentAstray` relies on one.
  if (mailSend) endLinksSentAstray(hand.store, candidateId, link);
  return { enable: true, mailSend };
}

/** Returns the email of a step. Changes by the user require permission to write messages. */
function letterOf({ store, author }: Hand, found: Automation, chosen: Row) {
  // Without an author, or without the permission, the user's changes are ignored and the
  // automation's own values are used.
  const canWrite = !!author && !!personOf(store, author)?.can("messages.module.candidates.write");
  // An empty choice falls back to the automation's value. An empty `text` does not: it stays
  // empty, and `write` then sends nothing.
  const said = (property: "theme" | "templateId" | "messageAccountId") =>
    canWrite && typeof chosen[property] === "string" && chosen[property] ? chosen[property] : found[property];
  return {
    theme: said("theme"),
    templateId: said("templateId"),
    accountId: said("messageAccountId"),
    text: canWrite && typeof chosen.text === "string" ? chosen.text : undefined,
  };
}

/** Sends the email, and returns whether there were a recipient and a text. */
function write(hand: Hand, candidateId: Id, found: Automation, chosen: Row, link?: string): boolean {
  const { store, author } = hand;
  const { theme, templateId, accountId, text: own } = letterOf(hand, found, chosen);
  const person = store.get(candidate, candidateId)!;
  const usual = (templateId && store.get(template, templateId)?.text) || "";
  const placeholder = `{{${found.type}.link}}`;
  // The user's text replaces the template entirely, and no link is added to it, so it needs a
  // placeholder such as `{{form.link}}` itself. Without a template text, the email consists of the
  // link alone.
  const text = own ?? (link ? `${usual}\n\n${placeholder}` : usual);
  if (!person.email || !accountId || !theme || !text.trim()) return false;
  // Custom emails have the same length limits.
  const faults = [readValue(automation.fields.theme, theme), readValue(message.fields.message, text)].flatMap(({ fault }) => fault ?? []);
  // Throws instead of returning `false`, so a subject or text that breaks the limits is reported
  // to the user, while a missing address is just noted as not sent.
  if (faults.length > 0) throw invalid({ automationParams: faults });
  const values = { ...recipientFields({ candidates: [person], users: [] }), ...(link && { [placeholder]: link }) };
  const to = { type: "candidates", id: candidateId, address: person.email } as const;
  return composeEmail(store, accountId, to, { subject: theme, text: fillTemplate(text, values), author });
}

/** Returns the selected form or test, if the user can read these, otherwise the default. */
function chosenOr({ store, author }: Hand, handedOut: Id | null, chosen: unknown, key: Permission): Id | null {
  // An empty string is accepted as a choice. The callers then find no form or test, and the
  // automation is noted as refused.
  const canChoose = !!author && !!personOf(store, author)?.can(key);
  return canChoose && typeof chosen === "string" ? chosen : handedOut;
}

function formOf(hand: Hand, { type, surveyId }: Automation, chosen: Row): Survey | undefined {
  const id = type === "form" && chosenOr(hand, surveyId, chosen.surveyId, "surveys.forms.read");
  return id ? hand.store.get(survey, id) : undefined;
}

function testOf(hand: Hand, { type, quizId }: Automation, chosen: Row): Stored<typeof quiz> | undefined {
  const id = type === "test" && chosenOr(hand, quizId, chosen.quizId, "quizzes.tests.read");
  return id ? hand.store.get(quiz, id) : undefined;
}

export function noteAutomation(
  hand: Hand,
  { id }: CandidatesVacancy,
  found: Automation,
  { enable, mailSend }: Done,
  chosen: Row = {},
): void {
  const { store } = hand;
  const { type, vacancyStepId, stepId } = found;
  const { theme, templateId, accountId } = letterOf(hand, found, chosen);
  // `neededSendMail` tells whether an email was wanted, `mailSend` whether it was sent. The two
  // differ if, for example, the candidate has no address.
  const letter = {
    neededSendMail: type === "mail" || chosen.mailSend === true,
    mailSend,
    templateName: (templateId && store.get(template, templateId)?.name) || null,
    theme,
    messageAccountEmail: (accountId && store.get(messageAccount, accountId)?.email) || null,
  };
  // An automation belongs either to a step of a vacancy or to one of the dictionary, and
  // `vacancyStepId` decides which is noted.
  const payload = {
    automation_id: found.id,
    enable,
    targetType: vacancyStepId ? "vacancy_steps" : "steps",
    targetId: vacancyStepId ?? stepId,
    type,
    ...(type === "archivation" ? { archivationRule: ruleOf(store, found)?.rule } : letter),
    ...(type === "form" && { surveyName: formOf(hand, found, chosen)?.name ?? null }),
    ...(type === "test" && { quizName: testOf(hand, found, chosen)?.name ?? null }),
  };
  note(hand, id, { field: "automations", payload });
}

export const jobName = "candidates.hirings.archive";
/**
 * `activatedAt` tells apart two stays on the same step, so a job for an earlier stay can be
 * recognised as outdated.
 */
export type PendingStep = { hiring: Id; stepId: Id; activatedAt: string };
export const pendingStep = ({ id }: CandidatesVacancy, stepId: Id, activatedAt: string): PendingStep => ({
  hiring: id,
  stepId,
  activatedAt,
});

/** Returns the scheduled archiving rule of a step, if there is one. */
export function timedOn(store: Store, hiring: CandidatesVacancy, stepId: Id) {
  // Looks at the first archiving automation. If its rule is immediate, there is nothing to
  // schedule.
  const found = automationsOf(store, hiring, stepId).find(({ type }) => type === "archivation");
  const rule = found && ruleOf(store, found);
  return rule && rule.rule !== "immediately" ? { found, rule } : undefined;
}

/** Schedules archiving for a candidate who enters a step. */
function awaitArchiving({ store, at }: Hand, hiring: CandidatesVacancy, stepId: Id): void {
  // The same instant goes into the due time and the payload, which has to match the stay on the
  // step.
  const activatedAt = at.toISOString();
  const timed = timedOn(store, hiring, stepId);
  if (timed) scheduleIn(store, jobName, dueAt(store, timed.rule, activatedAt), pendingStep(hiring, stepId, activatedAt));
}

/**
 * "afterTime" adds whole days to the exact instant, so the time of day is kept. Other rules are
 * due at the start of a calendar day. `days` must be set for either.
 */
export function dueAt(store: Store, rule: AutomationArchivation, activatedAt: string): Date {
  const begun = new Date(activatedAt);
  if (rule.rule === "afterTime") return new Date(begun.getTime() + rule.days! * day);
  return new Date(startOf(store, firstAfter(dayOf(store, begun), rule))!);
}

/** Returns the next day that matches a rule. In shorter months, the last day counts. */
export function firstAfter(
  begun: string,
  { frequency, months, days }: Pick<AutomationArchivation, "frequency" | "months" | "days">,
): string {
  const [year, month] = begun.split("-").map(Number) as [number, number];
  // Ends because each round looks a month or a year further. A match on the starting day itself
  // does not count.
  for (let ahead = 0; ; ahead += 1) {
    // The month may exceed 12, and `Date.UTC` carries it over: from 2024-12-15 with day 10, month
    // 13 gives 2025-01-10.
    const [inYear, inMonth] = frequency === "years" ? [year + ahead, months!] : [year, month + ahead];
    // Day 0 of the following month is the last day of this one. From 2024-01-31 with day 31, the
    // first round gives the starting day itself, and the second gives 2024-02-29.
    const last = new Date(Date.UTC(inYear, inMonth, 0)).getUTCDate();
    const found = new Date(Date.UTC(inYear, inMonth - 1, Math.min(days!, last))).toISOString().slice(0, 10);
    // Dates written as year, month and day sort as text in the order of time.
    if (found > begun) return found;
  }
}
