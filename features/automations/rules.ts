import * as v from "valibot";
import {
  requiredArchivationFields,
  automation,
  maxArchivationDays,
  type ArchivationFrequency,
  type ArchivationRule,
  type AutomationType,
} from "#common/records/automation.ts";
import type { RecordWith } from "#core/records/joined.ts";

type Named = { id: string; name: string };

/** An automation with its related records. */
export type AutomationEntry = Omit<RecordWith<"automation", "template" | "archivation" | "survey">, "messageAccount"> & {
  messageAccount?: { id: string; email: string } | null;
  quiz?: Named | null;
};

/** Form values of an automation, including those of other types. */
export type AutomationFormValues = {
  /** Id of a stored automation. Those of a vacancy have none, because each request creates them again. */
  id?: string;
  /** Id of the stored archiving rule. */
  archivationId?: string;
  /** When the automation runs. */
  event: string;
  type: AutomationType | "";
  theme: string;
  templateId: string;
  messageAccountId: string;
  surveyId: string;
  quizId: string;
  /** Whether a form or a test is sent by email. */
  mailSend: boolean;
  rule: ArchivationRule;
  /** Misspelled, but drafts are stored with this name. */
  frequancy: ArchivationFrequency;
  /** Number of days to wait, or day of the month. */
  days: number | string;
  /** Date of a yearly rule. */
  monthsDays: { day: number | string; month: number | string };
};

export const newAutomation: AutomationFormValues = {
  event: automation.fields.event.default,
  type: "",
  theme: "",
  templateId: "",
  messageAccountId: "",
  surveyId: "",
  quizId: "",
  mailSend: false,
  rule: "immediately",
  frequancy: "months",
  days: "",
  monthsDays: { day: 1, month: 1 },
};

export function toAutomationForm(entry: AutomationEntry): AutomationFormValues {
  const { type, theme, template, messageAccount, survey, quiz, archivation } = entry;
  const { rule = "immediately", frequency, days, months } = archivation ?? {};
  return {
    event: newAutomation.event,
    type,
    theme: theme ?? "",
    templateId: template?.id ?? "",
    messageAccountId: messageAccount?.id ?? "",
    surveyId: survey?.id ?? "",
    quizId: quiz?.id ?? "",
    mailSend: type !== "mail" && !!template && !!messageAccount,
    rule,
    frequancy: frequency ?? "months",
    days: days ?? "",
    monthsDays: { day: days ?? 1, month: months ?? 1 },
  };
}

/** Returns the email for a form or a test: the template's text, then a placeholder for the link. */
export const emailTemplate = (type: AutomationType, template = "") => `${template} \n \n {{${type}.link}}`;

const inOrder = (entries: AutomationEntry[] | null | undefined) =>
  (entries ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));

/** Converts a record's automations to form values, in order. */
export const automationsOf = (entries: AutomationEntry[] | null | undefined) => inOrder(entries).map(toAutomationForm);

/** Converts automations to form values that change the stored ones. */
export const storedAutomationsOf = (entries: AutomationEntry[] | null | undefined): AutomationFormValues[] =>
  inOrder(entries).map((entry) => ({
    ...toAutomationForm(entry),
    id: entry.id,
    ...(entry.archivation && { archivationId: entry.archivation.id }),
  }));

const isYearly = ({ rule, frequancy }: AutomationFormValues) => rule === "inDate" && frequancy === "years";

/** Returns when candidates are archived, in the properties that the selected rule needs. */
export function ruleOf(values: AutomationFormValues) {
  const { rule, frequancy: frequency, days, monthsDays } = values;
  const ruleValues = { rule, frequency, days: Number(isYearly(values) ? monthsDays.day : days), months: Number(monthsDays.month) };
  return { rule, ...Object.fromEntries(requiredArchivationFields(ruleValues).map((property) => [property, ruleValues[property]])) };
}

export const sendsEmail = ({ type, mailSend }: AutomationFormValues) =>
  type === "mail" || ((type === "form" || type === "test") && mailSend);

/** Converts an automation to a request. */
export function toAutomationBody(values: AutomationFormValues, ordering: number) {
  const { id, archivationId, event, type, theme, templateId, messageAccountId, surveyId, quizId } = values;
  return {
    ...(id && { id }),
    type,
    ordering,
    event,
    ...(sendsEmail(values) && { theme: theme.trim(), templateId, messageAccountId }),
    ...(type === "form" && { surveyId }),
    ...(type === "test" && { quizId }),
    ...(type === "archivation" && { ...ruleOf(values), ...(archivationId && { archivationId }) }),
  };
}

const texts = "automations:validation";
const requiresDays = (values: AutomationFormValues) => values.type === "archivation" && values.rule !== "immediately" && !isYearly(values);
const requiredFields: [property: keyof AutomationFormValues, isRequired: (values: AutomationFormValues) => boolean][] = [
  ["type", () => true],
  ["messageAccountId", sendsEmail],
  ["theme", sendsEmail],
  ["templateId", sendsEmail],
  ["surveyId", ({ type }) => type === "form"],
  ["quizId", ({ type }) => type === "test"],
  ["days", requiresDays],
];

export const automationSchema = v.pipe(
  v.custom<AutomationFormValues>((value) => typeof value === "object"),
  v.rawCheck(({ dataset, addIssue }) => {
    if (!dataset.typed) return;
    const { value: values } = dataset;
    const addError = (property: keyof AutomationFormValues, error: string) =>
      addIssue({
        message: `${texts}.${property}.${error}`,
        path: [{ type: "object", origin: "value", input: { ...values }, key: property, value: values[property] }],
      });
    for (const [property, isRequired] of requiredFields)
      if (isRequired(values) && !String(values[property]).trim()) addError(property, "required");
    if (sendsEmail(values) && values.theme.trim().length > automation.fields.theme.max) addError("theme", "max");
    if (requiresDays(values) && Number(values.days) > maxArchivationDays(values)) addError("days", "max");
  }),
);
