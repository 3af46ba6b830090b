/**
 * Merges the knowledge keys into `Permissions`; none ends in ".module.read", so no `Area` results.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    knowledge: "knowledge.module.create" | "knowledge.module.fullAccess" | "knowledge.module.private.read" | "knowledge.module.public.read";
  }
}
