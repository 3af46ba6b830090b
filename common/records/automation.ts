import { choice, declareRecord, link, number, ownedOne, text, type RecordOf } from "../record.ts";

/** What happens by itself when a candidate enters a step, in the order in which it is offered; at most one of each. */
export const automationTypes = ["mail", "form", "test", "archivation"] as const;
export type AutomationType = (typeof automationTypes)[number];

export const archivationRules = ["immediately", "afterTime", "inDate"] as const;
export type ArchivationRule = (typeof archivationRules)[number];

export const archivationFrequencies = ["months", "years"] as const;
export type ArchivationFrequency = (typeof archivationFrequencies)[number];

const activated = "candidates.candidate_steps.activate";

/** It belongs to a step, or to the step of a vacancy, which then does not do what the step would. */
export const automation = declareRecord(
  "automation",
  {
    stepId: link("step", { owner: true }),
    vacancyStepId: link("vacancyStep", { owner: true }),
    type: choice(automationTypes, { required: true }),
    event: choice([activated], { required: true, default: activated }),
    ordering: number({ integer: true }),
    theme: text({ max: 190 }),
    templateId: link("template"),
    /** The mailbox from which the letter goes. */
    messageAccountId: link("messageAccount"),
    /** The form that is handed out. */
    surveyId: link("survey"),
    /** The test that is handed out. */
    quizId: link("quiz"),
  },
  { archivation: ownedOne("automationArchivation", "automationId") },
);

/** When candidates who entered the step are archived. */
export const automationArchivation = declareRecord("automationArchivation", {
  automationId: link("automation", { required: true }),
  rule: choice(archivationRules, { required: true }),
  frequency: choice(archivationFrequencies),
  /** How many, or which day of the month. */
  days: number({ integer: true, min: 1, max: 500 }),
  months: number({ integer: true, min: 1, max: 12 }),
});

export type Automation = RecordOf<typeof automation>;
export type AutomationArchivation = RecordOf<typeof automationArchivation>;

type When = { rule?: unknown; frequency?: unknown; months?: unknown };

/** What a rule has to say besides its name. */
export function archivationNeeds({ rule, frequency }: When): ("frequency" | "months" | "days")[] {
  if (rule === "afterTime") return ["days"];
  if (rule !== "inDate") return [];
  return frequency === "years" ? ["frequency", "months", "days"] : ["frequency", "days"];
}

/** The highest number of days that a rule takes. The 29th of February comes round too. */
export function lastArchivationDay({ rule, frequency, months }: When): number {
  if (rule !== "inDate") return 500;
  return frequency === "years" ? new Date(Date.UTC(2000, Number(months) || 1, 0)).getUTCDate() : 31;
}
