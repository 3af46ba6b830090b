/**
 * Merges the comment keys into `Permissions`, which makes "comments" an `Area`.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    comments: "comments.module.read" | "comments.module.write";
  }
}
