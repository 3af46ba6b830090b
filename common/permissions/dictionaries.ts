export {};

/** Dictionaries with one permission to read and one to write. */
type Dictionary =
  | "departments"
  | "employments"
  | "fields"
  | "genders"
  | "holidays"
  | "levels"
  | "platforms"
  | "positions"
  | "skills"
  | "steps"
  | "tags"
  | "templates"
  | "timetables";

declare module "./index.ts" {
  interface Permissions {
    dictionaries: `${Dictionary}.module.${"read" | "write"}`;
  }
}
