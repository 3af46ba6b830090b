import * as rrule from "rrule";
import type { Options } from "rrule";

/** The browser build has named exports, the Node build only a default export. */
export const rruleLibrary: typeof rrule = "RRule" in rrule ? rrule : Reflect.get(rrule, "default");

/** Allowed rule parts by frequency. Others could make the service search for dates that never occur. */
const partsByFrequency: Record<string, string[]> = {
  DAILY: [],
  WEEKLY: ["BYDAY"],
  MONTHLY: ["BYDAY", "BYSETPOS", "BYMONTHDAY"],
  YEARLY: ["BYMONTH", "BYMONTHDAY"],
};
const commonParts = ["FREQ", "INTERVAL", "COUNT", "UNTIL"];
const partFormats: Record<string, RegExp> = {
  INTERVAL: /^[1-9]\d{0,3}$/,
  COUNT: /^[1-9]\d{0,3}$/,
  UNTIL: /^\d{8}T\d{6}Z$/,
  BYDAY: /^(MO|TU|WE|TH|FR|SA|SU)(,(MO|TU|WE|TH|FR|SA|SU)){0,6}$/,
  BYSETPOS: /^(-1|[1-5])$/,
  BYMONTH: /^([1-9]|1[0-2])$/,
  BYMONTHDAY: /^(-1|[1-9]|[12]\d|3[01])$/,
};

const maxRuleLength = 200;

/** Parses a rule without its start. Returns undefined for invalid or unsupported rules. */
export function readRule(text: string): Partial<Options> | undefined {
  const line = text.split("\n").findLast((one) => !one.startsWith("DTSTART"));
  const parts = (line ?? "").replace(/^RRULE:/, "").split(";");
  const values = new Map(parts.map((part) => part.split("=") as [string, string]));
  const frequency = values.get("FREQ") ?? "";
  const allowed = Object.hasOwn(partsByFrequency, frequency) ? [...commonParts, ...partsByFrequency[frequency]!] : [];
  const isSupported = [...values].every(([name, value]) => allowed.includes(name) && (partFormats[name]?.test(value) ?? true));
  // A rule with a weekday and a day of the month may never match.
  const isPossible = !(values.has("BYDAY") && values.has("BYMONTHDAY"));
  const hasDuplicates = values.size < parts.length;
  return isSupported && isPossible && !hasDuplicates && text.length <= maxRuleLength
    ? rruleLibrary.RRule.parseString(parts.join(";"))
    : undefined;
}

/** Formats a timestamp for a rule. */
export const toRuleTimestamp = (timestamp: number) => `${new Date(timestamp).toISOString().slice(0, 19).replace(/[-:]/g, "")}Z`;

/** Returns the rule with another end, or without one. */
export const withEnd = (text: string, end: string): string =>
  [...text.split(";").filter((part) => !/^(COUNT|UNTIL)=/.test(part)), end].filter(Boolean).join(";");
