// Environment variables, described in the README.
import { resolve } from "node:path";
import { companyNamePattern, isReservedLabel } from "#common/companyName.ts";
import { StartError } from "./engine/startError.ts";

/** Parses a value, or returns undefined if it is invalid. */
type Format<Value> = { description: string; parse: (text: string) => Value | undefined };

const text: Format<string> = { description: "a text", parse: (value) => value };
/**
 * False is a valid result, so callers have to compare with undefined to find invalid values.
 */
const flag: Format<boolean> = { description: "1 or 0", parse: (value) => (/^[01]$/.test(value) ? value === "1" : undefined) };

function numberBetween(description: string, [min, max]: [number, number], pattern = /^\d+$/): Format<number> {
  return {
    description: `${description} from ${min} to ${max}`,
    // The pattern comes first because `Number` alone accepts too much, such as `1e3` or blanks
    // around digits. `70000` matches it but exceeds the maximum of `PORT`.
    parse: (value) => (pattern.test(value) && Number(value) >= min && Number(value) <= max ? Number(value) : undefined),
  };
}
const fractionPattern = /^\d+(\.\d+)?$/;

/** Checks for a URL without a trailing slash, because paths are appended. */
const isUrl = (value: string) => /^https?:\/\/[^\s?#{}]*[^\s?#{}/]$/.test(value) && URL.canParse(value);
const urlFormat: Format<string> = {
  description: 'an address such as "https://accounts.example.com", without a slash at its end',
  parse: (value) => (isUrl(value) ? value : undefined),
};
const companyUrlFormat: Format<string> = {
  description: 'an address such as "https://{tenant}.example.com", without a slash at its end',
  parse: (value) => (isUrl(value.replace("{tenant}.", "")) ? value : undefined),
};
/** Checks for an origin in the exact format that browsers send. */
const isOrigin = (value: string) => {
  const url = URL.parse(value);
  return url !== null && /^[^\s,]+$/.test(value) && value === `${url.protocol}//${url.host}`;
};
const origins: Format<string[]> = {
  description: 'origins such as "https://hr.example.com", without a slash at their end, and with commas but no blanks between them',
  // One invalid origin rejects the whole list. A blank after a comma becomes part of the next
  // origin, which then fails.
  parse: (value) => (value.split(",").every(isOrigin) ? value.split(",") : undefined),
};

/**
 * `satisfies` keeps the result type of each `parse`, from which `Environment` is derived. A type
 * annotation would turn them into `unknown`.
 */
const variables = {
  PORT: numberBetween("a number", [0, 65535]),
  HOST: text,
  VORKAN_DATA: text,
  CLIENT_DIR: { ...text, parse: (value: string) => resolve(value) },
  DEMO_PASSWORD: {
    description: "a password of at most 190 letters",
    // Blanks are only trimmed for the check, so a password of blanks alone is invalid, but others
    // keep theirs.
    parse: (value: string) => (value.trim() && value.length <= 190 ? value : undefined),
  },
  VORKAN_WEB: companyUrlFormat,
  VORKAN_ORIGINS: origins,
  VORKAN_TENANT: {
    description: 'a name of small Latin letters, digits and "-", not of digits alone',
    parse: (value: string) => (companyNamePattern.test(value) && !isReservedLabel(value) ? value : undefined),
  },
  VORKAN_ACCESS_MINUTES: numberBetween("a number", [0.1, 525_600], fractionPattern),
  VORKAN_STORAGE: numberBetween("a number of GB", [0, 1_000_000], fractionPattern),
  VORKAN_CV_SCANS: numberBetween("a number", [0, 1_000_000_000]),
  VORKAN_ACCOUNTS: urlFormat,
  VORKAN_LOG: flag,
  /** Enables functions for tests. */
  VORKAN_TEST: flag,
} satisfies Record<string, Format<unknown>>;

type Variables = typeof variables;
type Name = keyof Variables;
type Environment = { [name in Name]?: NonNullable<ReturnType<Variables[name]["parse"]>> };

/** Returns the given settings. Empty ones count as unset, and all invalid ones are reported at once. */
export function readEnvironment<Requested extends Name = Name>(
  env: NodeJS.ProcessEnv = process.env,
  names = Object.keys(variables) as Requested[],
): Pick<Environment, Requested> {
  // Only the requested names are parsed, so an invalid `PORT` does not stop `clientFolder`. Empty
  // texts are dropped here and never reach `parse`.
  const values = names.filter((name) => env[name]).map((name) => ({ name, value: variables[name].parse(env[name]!) }));
  const invalid = values.filter(({ value }) => value === undefined);
  // Does not repeat values, which can be secret.
  if (invalid.length) throw new StartError(invalid.map(({ name }) => `${name} has to be ${variables[name].description}.`).join("\n"));
  return Object.fromEntries(values.map(({ name, value }) => [name, value])) as Pick<Environment, Requested>;
}

/** Returns the folder of the built client. */
export const clientFolder = (env?: NodeJS.ProcessEnv): string =>
  readEnvironment(env, ["CLIENT_DIR"]).CLIENT_DIR ?? resolve(import.meta.dirname, "../build/client");
