import * as rrule from "rrule";
import type { Options } from "rrule";

/** Its build for browsers has named exports, the one for the service a default alone. */
export const rruleLibrary: typeof rrule = "RRule" in rrule ? rrule : Reflect.get(rrule, "default");

/** What a rule may say, by how often it repeats. All else could keep the service looking for dates that never come. */
const known: Record<string, string[]> = {
  DAILY: [],
  WEEKLY: ["BYDAY"],
  MONTHLY: ["BYDAY", "BYSETPOS", "BYMONTHDAY"],
  YEARLY: ["BYMONTH", "BYMONTHDAY"],
};
const always = ["FREQ", "INTERVAL", "COUNT", "UNTIL"];
const forms: Record<string, RegExp> = {
  INTERVAL: /^[1-9]\d{0,3}$/,
  COUNT: /^[1-9]\d{0,3}$/,
  UNTIL: /^\d{8}T\d{6}Z$/,
  BYDAY: /^(MO|TU|WE|TH|FR|SA|SU)(,(MO|TU|WE|TH|FR|SA|SU)){0,6}$/,
  BYSETPOS: /^(-1|[1-5])$/,
  BYMONTH: /^([1-9]|1[0-2])$/,
  BYMONTHDAY: /^(-1|[1-9]|[12]\d|3[01])$/,
};

/** All that a form can say is shorter. */
const longest = 200;

/** Reads the rule of a text without its start, which the event has itself; nothing where it is none that events can have. */
export function readRule(text: string): Partial<Options> | undefined {
  const line = text.split("\n").findLast((one) => !one.startsWith("DTSTART"));
  const parts = (line ?? "").replace(/^RRULE:/, "").split(";");
  const said = new Map(parts.map((part) => part.split("=") as [string, string]));
  const frequency = said.get("FREQ") ?? "";
  const allowed = Object.hasOwn(known, frequency) ? [...always, ...known[frequency]!] : [];
  const isKnown = [...said].every(([name, value]) => allowed.includes(name) && (forms[name]?.test(value) ?? true));
  // a weekday that is the first of its kind and the 20th never comes
  const isPossible = !(said.has("BYDAY") && said.has("BYMONTHDAY"));
  return isKnown && isPossible && said.size === parts.length && text.length <= longest
    ? rruleLibrary.RRule.parseString(parts.join(";"))
    : undefined;
}

/** How rules write a moment. */
export const toRuleTimestamp = (moment: number) => `${new Date(moment).toISOString().slice(0, 19).replace(/[-:]/g, "")}Z`;

/** The text with another end, or with none. */
export const withEnd = (text: string, end: string): string =>
  [...text.split(";").filter((part) => !/^(COUNT|UNTIL)=/.test(part)), end].filter(Boolean).join(";");
