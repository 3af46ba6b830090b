import { buildSettings } from "#core/settings.ts";

const day = 24 * 60 * 60 * 1000;

/** Only a company that has just begun is offered demo data. One of which nothing is known began this moment. */
export const isYoung = (createdAt: string | null, now = Date.now()) =>
  !createdAt || Date.parse(createdAt) > now - buildSettings.demoDays * day;

/** Where a renamed company is found. A host that does not carry its name stays as it is; without it, "acme.test" would be somebody else's. */
export function hostOf(host: string, former: string, name: string): string {
  const [label, ...rest] = host.split(".");
  const isAmongOthers = rest.length > 1 || /^localhost(:|$)/.test(rest[0] ?? "");
  return label === former && isAmongOthers ? [name, ...rest].join(".") : host;
}
