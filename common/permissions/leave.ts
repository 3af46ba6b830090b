import type { Permission } from "./index.ts";

/** Each of these permissions shows the requests of all employees, because approving a request requires seeing it. */
export const requestReadKeys: Permission[] = ["leaves.requests.other.read", "leaves.requests.other.approve"];

declare module "./index.ts" {
  interface Permissions {
    leaves:
      | "leaves.policies.information.other.read"
      | "leaves.policies.information.responsibleUsers.read"
      | "leaves.policies.information.responsibleUsers.write"
      | "leaves.policies.read"
      | "leaves.policies.types.read"
      | "leaves.policies.types.write"
      | "leaves.policies.users.other.assign"
      | "leaves.policies.write"
      | "leaves.requests.other.approve"
      | "leaves.requests.other.force"
      | "leaves.requests.other.read"
      | "leaves.requests.other.write";
  }
}
