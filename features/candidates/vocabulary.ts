/** The views of the list. */
export const candidatesListViews = ["main", "contacts"] as const;
export type CandidatesListView = (typeof candidatesListViews)[number];

/** Changes that the history shows in their own way; others are shown by field. */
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
