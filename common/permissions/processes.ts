/**
 * Merges the process keys into `Permissions`; approving, assigning and deleting others' comments
 * are separate from "processes.module.write".
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    processes:
      | "processes.active.read"
      | "processes.comments.other.delete"
      | "processes.module.read"
      | "processes.module.write"
      | "processes.tread.approve"
      | "processes.users.other.assign";
  }
}
