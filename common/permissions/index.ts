/** The keys of rights, area by area. A new area adds its own in a file beside this one, and nothing else lists them. */
export interface Permissions {
  /** All but "owner"; everything; and what a role may hold at all. */
  whole: "all" | "owner" | "recruiter";
}

/** A right that somebody may hold. A mistyped one fails the check of types. */
export type Permission = Permissions[keyof Permissions];

export type ModulePermissions = { read: Permission; write: Permission };

/** What has a key to read it: "positions". */
export type Area = Permission extends infer P ? (P extends `${infer A}.module.read` ? A : never) : never;

/** The two keys of what has no more: "positions.module.read" and "positions.module.write". */
export const permissionsOf = (area: string) => ({ read: `${area}.module.read`, write: `${area}.module.write` }) as ModulePermissions;
