import { buildSettings } from "#core/settings.ts";

const day = 24 * 60 * 60 * 1000;

/** Only a company that has just begun is offered demo data. One of which nothing is known began this moment. */
export const isYoung = (createdAt: string | null, now = Date.now()) =>
  !createdAt || Date.parse(createdAt) > now - buildSettings.demoDays * day;

/** Where a renamed company is found. A host that does not carry its name stays as it is. */
export function hostOf(host: string, former: string, name: string): string {
  const [label, ...rest] = host.split(".");
  return label === former && rest.length > 0 ? [name, ...rest].join(".") : host;
}
