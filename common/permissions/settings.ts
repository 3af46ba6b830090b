/**
 * Merges the settings keys into `Permissions`; `isGrantable` reserves "settings.main.write" for
 * super users.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    settings: "settings.main.write" | "settings.modules.write" | "settings.notifications.write";
  }
}
