/** What the list shows of candidates. */
export const candidatesListViews = ["main", "contacts"] as const;
export type CandidatesListView = (typeof candidatesListViews)[number];

/** Changes that the history draws in ways of their own; all others it draws by their field. */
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
