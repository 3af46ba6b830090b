import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { rightsLine } from "./sectionFeature.tsx";

/** Rights as the page of a role shows them, group by group, each with those that it needs. */
export type RightsGroups = [right: Permission, ...needs: Permission[]][][];

export const rightsInGroups = (key: string, groups: RightsGroups): PermissionEntry[] =>
  groups.flatMap((group, index) => [
    ...(index ? [{ type: "divider" } as const] : []),
    ...group.map(([right, ...needs]) => rightsLine(key, right, needs)),
  ]);
