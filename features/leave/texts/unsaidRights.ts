/** Permissions that roles do not offer, so they need no texts. */
export type UnsaidRights = "leaves.policies.information.other.read" | "leaves.policies.information.responsibleUsers.read";
