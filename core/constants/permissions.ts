/** What passes every test of a permission. */
export const PermissionWildcard = { All: "all", Owner: "owner" } as const;
