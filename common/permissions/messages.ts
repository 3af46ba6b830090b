/**
 * Merges the message keys into `Permissions`, separately for candidates and users, so "messages"
 * is no `Area`.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    messages:
      | "messages.module.candidates.read"
      | "messages.module.candidates.write"
      | "messages.module.users.read"
      | "messages.module.users.write";
  }
}
