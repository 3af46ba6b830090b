/** Rights that no role is offered, so that nothing says them. */
export type UnsaidRights = "leaves.policies.information.other.read" | "leaves.policies.information.responsibleUsers.read";
