import type { SectionNames } from "#kit/section/names.ts";

/** What the section goes by. Everybody comes in: the list of those without the key to read holds their own groups. */
export const groupsNames = { key: "groups", module: "hr", permissions: { write: "groups.module.write" } } as const satisfies SectionNames;
