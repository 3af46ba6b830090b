/**
 * Merges the group keys into `Permissions`, with assigning and posts separate from writing.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    groups: "groups.information.assign" | "groups.module.read" | "groups.module.write" | "groups.posts.manage";
  }
}
