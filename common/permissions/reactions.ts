/**
 * Merges the reaction keys into `Permissions`, which makes "reactions" an `Area`.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    reactions: "reactions.module.read" | "reactions.module.write";
  }
}
