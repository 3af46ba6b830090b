/** The keys of rights, area by area. Whoever adds an area names its keys in a file of its own beside this one. */
export interface Permissions {
  /** All but "owner"; everything; and what a role may hold at all. */
  whole: "all" | "owner" | "recruiter";
}

/** What a role may hold. A mistyped key fails the check of types. */
export type Permission = Permissions[keyof Permissions];
