import type { Permissions } from "#common/permissions/index.ts";

/**
 * Returns the titles and descriptions of a feature's permissions: `permissionsTexts<"users">(…)`. `Excluded` lists permissions that roles
 * cannot contain.
 */
export const permissionsTexts = <F extends keyof Permissions, Unsaid extends Permissions[F] = never>(
  title: string,
  texts: Record<Exclude<Permissions[F], Unsaid>, [title: string, description: string]>,
) => {
  const rights = Object.entries<[string, string]>(texts);
  return {
    title,
    primary: Object.fromEntries(rights.map(([right, [words]]) => [right, words])),
    secondary: Object.fromEntries(rights.map(([right, [, words]]) => [right, words])),
  };
};
