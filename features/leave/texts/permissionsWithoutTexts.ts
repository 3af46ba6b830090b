/** Permissions that roles do not offer, so they need no texts. */
export type PermissionsWithoutTexts = "leaves.policies.information.other.read" | "leaves.policies.information.responsibleUsers.read";
