import type { Permissions } from "#common/permissions/index.ts";

/**
 * Returns the titles and descriptions of a feature's permissions: `permissionsTexts<"users">(…)`. `Excluded` lists permissions that roles
 * cannot contain.
 */
export const permissionsTexts = <F extends keyof Permissions, Excluded extends Permissions[F] = never>(
  title: string,
  texts: Record<Exclude<Permissions[F], Excluded>, [title: string, description: string]>,
) => {
  const entries = Object.entries<[string, string]>(texts);
  return {
    title,
    primary: Object.fromEntries(entries.map(([key, [permissionTitle]]) => [key, permissionTitle])),
    secondary: Object.fromEntries(entries.map(([key, [, description]]) => [key, description])),
  };
};
