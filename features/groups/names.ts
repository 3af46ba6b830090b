import type { SectionNames } from "#kit/section/names.ts";

/** The section is open to everybody: without the permission to read, its list contains only the user's own groups. */
export const groupsNames = { key: "groups", module: "hr", permissions: { write: "groups.module.write" } } as const satisfies SectionNames;
