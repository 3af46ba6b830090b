/**
 * Merges one key into `Permissions`, without separate reading and writing.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    kanban: "kanban.module";
  }
}
