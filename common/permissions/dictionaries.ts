export {};

/** What a company chooses from: each has a key to see it and one to change it. */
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
