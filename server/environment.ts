// Environment variables, described in the README.
import { resolve } from "node:path";
import { clientNamePattern, isNoName } from "#common/clientName.ts";
import { StartError } from "./engine/startFault.ts";

/** Parses a value, or returns undefined if it is invalid. */
type Allowed<Value> = { what: string; read: (text: string) => Value | undefined };

const text: Allowed<string> = { what: "a text", read: (value) => value };
const switched: Allowed<boolean> = { what: "1 or 0", read: (value) => (/^[01]$/.test(value) ? value === "1" : undefined) };

function amount(what: string, [least, most]: [number, number], pattern = /^\d+$/): Allowed<number> {
  return {
    what: `${what} from ${least} to ${most}`,
    read: (value) => (pattern.test(value) && Number(value) >= least && Number(value) <= most ? Number(value) : undefined),
  };
}
const withFraction = /^\d+(\.\d+)?$/;

/** Without a trailing slash, because paths are appended. */
const isAddress = (value: string) => /^https?:\/\/[^\s?#{}]*[^\s?#{}/]$/.test(value) && URL.canParse(value);
const address: Allowed<string> = {
  what: 'an address such as "https://accounts.example.com", without a slash at its end',
  read: (value) => (isAddress(value) ? value : undefined),
};
const companyAddress: Allowed<string> = {
  what: 'an address such as "https://{tenant}.example.com", without a slash at its end',
  read: (value) => (isAddress(value.replace("{tenant}.", "")) ? value : undefined),
};
/** In the exact format that browsers send. */
const isOrigin = (value: string) => {
  const url = URL.parse(value);
  return url !== null && /^[^\s,]+$/.test(value) && value === `${url.protocol}//${url.host}`;
};
const origins: Allowed<string[]> = {
  what: 'origins such as "https://hr.example.com", without a slash at their end, and with commas but no blanks between them',
  read: (value) => (value.split(",").every(isOrigin) ? value.split(",") : undefined),
};

const known = {
  PORT: amount("a number", [0, 65535]),
  HOST: text,
  VORKAN_DATA: text,
  CLIENT_DIR: { ...text, read: (value: string) => resolve(value) },
  DEMO_PASSWORD: {
    what: "a password of at most 190 letters",
    read: (value: string) => (value.trim() && value.length <= 190 ? value : undefined),
  },
  VORKAN_WEB: companyAddress,
  VORKAN_ORIGINS: origins,
  VORKAN_TENANT: {
    what: 'a name of small Latin letters, digits and "-", not of digits alone',
    read: (value: string) => (clientNamePattern.test(value) && !isNoName(value) ? value : undefined),
  },
  VORKAN_ACCESS_MINUTES: amount("a number", [0.1, 525_600], withFraction),
  VORKAN_STORAGE: amount("a number of GB", [0, 1_000_000], withFraction),
  VORKAN_CV_SCANS: amount("a number", [0, 1_000_000_000]),
  VORKAN_ACCOUNTS: address,
  VORKAN_LOG: switched,
  /** Enables functions for tests. */
  VORKAN_TEST: switched,
} satisfies Record<string, Allowed<unknown>>;

type Known = typeof known;
type Name = keyof Known;
type Environment = { [name in Name]?: NonNullable<ReturnType<Known[name]["read"]>> };

/** Returns the given settings. Empty ones count as unset, and all invalid ones are reported at once. */
export function readEnvironment<Asked extends Name = Name>(
  env: NodeJS.ProcessEnv = process.env,
  names = Object.keys(known) as Asked[],
): Pick<Environment, Asked> {
  const given = names.filter((name) => env[name]).map((name) => ({ name, value: known[name].read(env[name]!) }));
  const faults = given.filter(({ value }) => value === undefined);
  // Does not repeat values, which can be secret.
  if (faults.length) throw new StartError(faults.map(({ name }) => `${name} has to be ${known[name].what}.`).join("\n"));
  return Object.fromEntries(given.map(({ name, value }) => [name, value])) as Pick<Environment, Asked>;
}

/** Returns the folder of the built client. */
export const clientFolder = (env?: NodeJS.ProcessEnv): string =>
  readEnvironment(env, ["CLIENT_DIR"]).CLIENT_DIR ?? resolve(import.meta.dirname, "../build/client");
