/** Permission keys by area. Each area adds its own in a file of this folder. */
export interface Permissions {
  /** "all" grants everything except "owner"; only roles with "recruiter" can contain `recruiterOnlyPermissions`. */
  general: "all" | "owner" | "recruiter";
}

/** A permission key. */
export type Permission = Permissions[keyof Permissions];

export type ModulePermissions = { read: Permission; write: Permission };

/** Areas with a permission to read them, such as "positions". */
export type Area = Permission extends infer P ? (P extends `${infer A}.module.read` ? A : never) : never;

/** Returns the read and write permission of an area: "positions.module.read" and "positions.module.write". */
export const permissionsOf = (area: string) => ({ read: `${area}.module.read`, write: `${area}.module.write` }) as ModulePermissions;
