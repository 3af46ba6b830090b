import type { SectionNames } from "#kit/section/names.ts";

/** Everybody can open the section. Without the permission "groups.module.read", its list contains only the user's own groups. */
export const groupsNames = { key: "groups", module: "hr", permissions: { write: "groups.module.write" } } as const satisfies SectionNames;
