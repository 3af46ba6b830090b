/*
 * Describes the process templates of the demo company as plain data, with the name of each
 * template as its key. The types limit which properties a template and its steps can have, and
 * `satisfies` checks every entry while keeping the exact names as keys. People, forms and tests
 * are referred to by text only, so the compiler does not notice when one of them is renamed
 * elsewhere. Steps stand in the order in which they are meant to be read.
 */
import type { Process, ProcessTread } from "#common/records/process.ts";

/** People responsible for a step: "@hr" by the first part of an e-mail address, or a role. */
type Responsible = "departmentHead" | "groupHead" | "supervisor" | `@${string}`;

/**
 * Every step below sets `selfApproved`, names somebody in `by`, or does both, which is what
 * `checkSteps` demands of a template. With both, as in “One talk with everybody in the team”, the
 * employee or the supervisor can complete the step.
 */
type Step = Partial<Pick<ProcessTread, "description" | "selfApproved">> & {
  /**
   * The only required property. “Agree on the hours” has just a name and responsible people, and
   * is therefore a text.
   */
  name: string;
  by?: Responsible[];
  /** A step has either forms, tests or a checklist (`list`). Without any of them, it is a text to read. */
  forms?: string[];
  /**
   * The type would accept forms and tests in the same step, so keeping to one of them is up to
   * whoever edits the data. The test “Security, every year” occurs in two templates, and both need
   * an edit if its name changes.
   */
  tests?: string[];
  /**
   * One list for each step, with at least one option, as `checkSteps` requires. The options are
   * written from first to last, without numbers of their own.
   */
  list?: { name: string; options: string[] };
};

/**
 * `strict` and `isHidden` are set only where they are true. The move to another office leaves out
 * `strict`, and its description allows the steps in any order. The hidden template “Leaving the
 * company” has no step with `selfApproved`: its employee does not see the process, so each step
 * names others in `by`. A new step there needs the same.
 */
export type DemoTemplate = Partial<Pick<Process, "description" | "strict" | "isHidden">> & { steps: Step[] };

/** Process templates of the demo company by name. */
export const demoTemplates = {
  "New colleague": {
    strict: true,
    description: "From the signed contract to the end of the first month. HR assigns it **two weeks before** the first day.",
    steps: [
      {
        name: "Contract and house rules",
        description: "Meet at the front desk at nine. Go through the contract together, then the three pages of **house rules**.",
        by: ["@hr"],
      },
      {
        name: "Desk, badge and accounts",
        description: "Order the laptop two weeks ahead: the workshop needs the one with the bright screen.",
        by: ["@admin", "@oksana.palamarchuk"],
        list: {
          name: "Ready on the first morning",
          options: ["Laptop with the usual programs", "Badge and keys", "Mail, calendar and chat"],
        },
      },
      {
        name: "Who to call, what to wear",
        description: "Two short forms. Only HR reads the answers.",
        selfApproved: true,
        forms: ["Whom to call in an emergency", "Розмір футболки"],
      },
      {
        name: "Security basics",
        description: "Ten minutes, no tricks. You can look things up.",
        by: ["supervisor"],
        tests: ["Security, every year"],
      },
      { name: "How was the first month?", by: ["@hr", "departmentHead"], forms: ["After the first month"] },
    ],
  },
  "Leaving the company": {
    strict: true,
    isHidden: true,
    description: "Starts when the notice is signed. The colleague does not see it: **talk to them first**.",
    steps: [
      {
        name: "Talk about the reasons",
        description: "Half an hour, without a laptop. Note what we could do better.",
        by: ["supervisor", "@hr"],
      },
      {
        name: "Hand over the work",
        by: ["departmentHead"],
        list: {
          name: "Nothing gets lost",
          options: ["Open tasks have a new owner", "Documents are in the shared folder", "Customers know whom to write to"],
        },
      },
      {
        name: "Take back what is ours",
        by: ["@admin", "@oksana.palamarchuk"],
        list: { name: "Back in the office", options: ["Laptop and charger", "Badge and keys", "Company card"] },
      },
      { name: "Close the accounts", description: "On the evening of the last day, not before.", by: ["@admin"] },
    ],
  },
  "Переїзд до іншого офісу": {
    description: "Кроки можна виконувати в будь-якому порядку. Головне — встигнути **до першого дня** на новому місці.",
    steps: [
      {
        name: "Зібрати речі",
        selfApproved: true,
        list: { name: "Що взяти із собою", options: ["Ноутбук і зарядний пристрій", "Гарнітуру", "Улюблене горнятко"] },
      },
      { name: "Яке робоче місце вам потрібне?", selfApproved: true, forms: ["Equipment for your desk"] },
      { name: "Перепустка та місце в новому офісі", by: ["@oksana.palamarchuk"] },
      { name: "Познайомити з новими сусідами", description: "Кава й пів години часу.", by: ["departmentHead", "supervisor"] },
    ],
  },
  "New team lead": {
    strict: true,
    description: "The first six weeks in front of a team.",
    steps: [
      { name: "Agree on what changes", description: "Goals, pay, and who takes over the old tasks.", by: ["departmentHead", "@hr"] },
      { name: "Training: speaking in public", selfApproved: true, forms: ["Training: speaking in public"] },
      { name: "One talk with everybody in the team", description: "Listen more than you speak.", selfApproved: true, by: ["supervisor"] },
      { name: "Look back after six weeks", by: ["departmentHead", "groupHead"] },
    ],
  },
  "Back from parental leave": {
    description: "A soft start: hours, news, and a desk that is still there.",
    steps: [
      { name: "Agree on the hours", by: ["supervisor", "@hr"] },
      {
        name: "Accounts work again",
        by: ["@admin"],
        list: { name: "Try together", options: ["Signing in", "Mail and calendar", "Access to the office"] },
      },
      {
        name: "What is new since you left",
        description: "Read the articles of the last months in the knowledge base.",
        selfApproved: true,
      },
    ],
  },
  "Security refresher": {
    description: "Everybody goes through this once. The next refresher has new articles.",
    steps: [
      { name: "Read what has changed", description: "Three articles in the knowledge base, some ten minutes.", selfApproved: true },
      { name: "Take the test", description: "All three answers have to be right.", selfApproved: true, tests: ["Security, every year"] },
    ],
  },
} satisfies Record<string, DemoTemplate>;
