import { calculated, choice, declareRecord, flag, link, links, number, text, type RecordOf } from "../record.ts";

export const articleStatuses = ["active", "archived"] as const;

/** Access levels of an article. "close" denies access that would otherwise be granted. */
export const accessTypes = ["view", "edit", "full", "close"] as const;
export type AccessType = (typeof accessTypes)[number];

/** Subjects of a grant, with the property that refers to each. */
export const accessSubjects = { user: "userId", department: "departmentId", position: "positionId", group: "groupId" } as const;
export type AccessSubject = keyof typeof accessSubjects;

/** Knowledge article in a tree. */
export const knowledgeArticle = declareRecord(
  "knowledgeArticle",
  {
    name: text({ required: true, max: 190, folded: true }),
    status: choice(articleStatuses, { required: true, default: "active" }),
    /** Applies to all articles below. */
    isPublic: flag({ default: true }),
    /** Zero-based position among its siblings. */
    ordering: number({ integer: true, min: 0, required: true, default: 0 }),
    parentId: link("knowledgeArticle"),
    contentId: link("knowledgeContent"),
  },
  /** Files in the text. */
  { files: links("file") },
  calculated<{
    /** Access level of the current user. */
    access?: AccessType;
    children?: string[];
  }>(),
);

export type KnowledgeArticle = RecordOf<typeof knowledgeArticle>;

export const knowledgeContent = declareRecord("knowledgeContent", {
  text: text({ max: 65_000 }),
  /** Case-folded name and text, for search. */
  words: text({ folded: true }),
});

/** Access of one subject to one article. */
export const knowledgeAccessArticle = declareRecord("knowledgeAccessArticle", {
  accessType: choice(accessTypes, { required: true }),
  entityType: choice(Object.keys(accessSubjects) as AccessSubject[], { required: true }),
  knowledgeId: link("knowledgeArticle", { required: true }),
  userId: link("user", { owner: true }),
  departmentId: link("department", { owner: true }),
  positionId: link("position", { owner: true }),
  groupId: link("group", { owner: true }),
});
