/**
 * Merges the file keys into `Permissions`; downloading has a separate key.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    files: "files.module.read" | "files.module.write" | "files.information.other.download";
  }
}
