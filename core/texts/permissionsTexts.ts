import type { Permissions } from "#common/permissions/index.ts";

/** The words for all rights of a feature, `rightsTexts<"users">(…)`: the title of each, and what it opens. `Unsaid` no role is offered. */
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
