/**
 * Merges the event keys into `Permissions`; `Area` gets "events.type" from them, but not "events".
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    events:
      | "events.information.other.read"
      | "events.module.write"
      | "events.other.write"
      | "events.type.module.read"
      | "events.type.module.write";
  }
}
