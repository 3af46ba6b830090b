/**
 * Merges the analytics keys into `Permissions`; `export {}` makes this a module, which
 * augmentation requires.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    analytics: "analytics.reports.read" | "analytics.reports.write" | "analytics.schemas.read" | "analytics.schemas.write";
  }
}
