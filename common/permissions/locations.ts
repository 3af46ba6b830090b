export {};

/** The keys of the office in which somebody works, and of all others. */
declare module "./index.ts" {
  interface Permissions {
    locations:
      | "locations.module.self.read"
      | "locations.module.self.write"
      | "locations.module.other.read"
      | "locations.module.other.write";
  }
}
