import type { Permissions } from "#common/permissions/index.ts";

/** The words for the rights to people: the title of each, and what it opens. */
export const rightsTexts = (title: string, texts: Record<Permissions["users"], [title: string, description: string]>) => ({
  title,
  primary: Object.fromEntries(Object.entries(texts).map(([right, [words]]) => [right, words])),
  secondary: Object.fromEntries(Object.entries(texts).map(([right, [, words]]) => [right, words])),
});
