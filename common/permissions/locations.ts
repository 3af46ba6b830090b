/** The keys of the office in which somebody works, and of all others. */
export const locationsPermissions = {
  ModuleSelfRead: "locations.module.self.read",
  ModuleSelfWrite: "locations.module.self.write",
  ModuleOtherRead: "locations.module.other.read",
  ModuleOtherWrite: "locations.module.other.write",
} as const;

declare module "./index.ts" {
  interface Permissions {
    locations: (typeof locationsPermissions)[keyof typeof locationsPermissions];
  }
}
