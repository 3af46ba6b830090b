/**
 * Merges the post keys into `Permissions` in the form that `permissionsOf` builds.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    posts: "posts.module.read" | "posts.module.write";
  }
}
