/** The views of the list. */
export const candidatesListViews = ["main", "contacts"] as const;
export type CandidatesListView = (typeof candidatesListViews)[number];

/** Changes with a layout of their own in the history. All others are shown as the name of a field with its old and new value. */
export const candidatesHistoryKinds = [
  "steps",
  "contacts",
  "vacancies",
  "skills_ranges",
  "tags",
  "note",
  "file",
  "avatar",
  "automations",
] as const;
export type CandidatesHistoryKind = (typeof candidatesHistoryKinds)[number];
