import { choice, declareRecord, link, number, ownedOne, text, type RecordOf } from "../record.ts";

/** Automations of a hiring step, in display order. A step has at most one of each type. */
export const automationTypes = ["mail", "form", "test", "archivation"] as const;
export type AutomationType = (typeof automationTypes)[number];

export const archivationRules = ["immediately", "afterTime", "inDate"] as const;
export type ArchivationRule = (typeof archivationRules)[number];

export const archivationFrequencies = ["months", "years"] as const;
export type ArchivationFrequency = (typeof archivationFrequencies)[number];

const maxDays = 500;
const activationEvent = "candidates.candidate_steps.activate";

/** Belongs to a hiring step, or to that step in a single vacancy, where it replaces the step's own automations. */
export const automation = declareRecord(
  "automation",
  {
    stepId: link("step", { owner: true }),
    vacancyStepId: link("vacancyStep", { owner: true }),
    type: choice(automationTypes, { required: true }),
    event: choice([activationEvent], { required: true, default: activationEvent }),
    ordering: number({ integer: true }),
    /** Subject of the email. */
    theme: text({ max: 190 }),
    templateId: link("template"),
    /** Mailbox that sends the email. */
    messageAccountId: link("messageAccount"),
    /** Form to assign. */
    surveyId: link("survey"),
    /** Test to assign. */
    quizId: link("quiz"),
  },
  { archivation: ownedOne("automationArchivation", "automationId") },
);

/** When candidates in the step are archived. */
export const automationArchivation = declareRecord("automationArchivation", {
  automationId: link("automation", { required: true }),
  rule: choice(archivationRules, { required: true }),
  frequency: choice(archivationFrequencies),
  /** Number of days, or day of the month. */
  days: number({ integer: true, min: 1, max: maxDays }),
  months: number({ integer: true, min: 1, max: 12 }),
});

export type Automation = RecordOf<typeof automation>;
export type AutomationArchivation = RecordOf<typeof automationArchivation>;

type ArchivationTiming = { rule?: unknown; frequency?: unknown; months?: unknown };

/** Returns the properties that a rule requires besides its name. */
export function requiredArchivationFields({ rule, frequency }: ArchivationTiming): ("frequency" | "months" | "days")[] {
  if (rule === "afterTime") return ["days"];
  if (rule !== "inDate") return [];
  return frequency === "years" ? ["frequency", "months", "days"] : ["frequency", "days"];
}

/** Returns the maximum of `days` for a rule. 29 February is valid. */
export function maxArchivationDays({ rule, frequency, months }: ArchivationTiming): number {
  if (rule !== "inDate") return maxDays;
  return frequency === "years" ? new Date(Date.UTC(2000, Number(months) || 1, 0)).getUTCDate() : 31;
}
