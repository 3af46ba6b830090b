import { buildSettings } from "#core/settings.ts";

const day = 24 * 60 * 60 * 1000;

/** Checks whether the company is new enough to be offered demo data. Without a creation date it counts as new. */
export const isNewCompany = (createdAt: string | null, now = Date.now()) =>
  !createdAt || Date.parse(createdAt) > now - buildSettings.demoDays * day;

/**
 * Returns the host of a company after renaming it. A host that does not start with the old name is returned unchanged, and so is one like
 * "acme.test", where the new name would be somebody else's domain.
 */
export function renamedHost(host: string, oldName: string, newName: string): string {
  const [label, ...rest] = host.split(".");
  const isSubdomain = rest.length > 1 || /^localhost(:|$)/.test(rest[0] ?? "");
  return label === oldName && isSubdomain ? [newName, ...rest].join(".") : host;
}
