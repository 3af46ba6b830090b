export {};

/** Permissions for the user's own office and for all others. */
declare module "./index.ts" {
  interface Permissions {
    locations:
      | "locations.module.self.read"
      | "locations.module.self.write"
      | "locations.module.other.read"
      | "locations.module.other.write";
  }
}
