import { calculated, choice, declareRecord, flag, link, links, number, text, type RecordOf } from "../record.ts";

export const articleStatuses = ["active", "archived"] as const;

/** What may be granted on an article. "close" keeps it from somebody who could read it otherwise. */
export const accessTypes = ["view", "edit", "full", "close"] as const;
export type AccessType = (typeof accessTypes)[number];

/** To whom it may be granted, and which member of the grant names them. */
export const accessSubjects = { user: "userId", department: "departmentId", position: "positionId", group: "groupId" } as const;
export type AccessSubject = keyof typeof accessSubjects;

/** An article of the company's knowledge, in a tree with the others. */
export const knowledgeArticle = declareRecord(
  "knowledgeArticle",
  {
    name: text({ required: true, max: 190, folded: true }),
    status: choice(articleStatuses, { required: true, default: "active" }),
    /** All below an article is as public as the article itself. */
    isPublic: flag({ default: true }),
    /** Its place among those with the same parent, from 0. */
    ordering: number({ integer: true, min: 0, required: true, default: 0 }),
    parentId: link("knowledgeArticle"),
    contentId: link("knowledgeContent"),
  },
  /** What its text shows. */
  { files: links("file") },
  calculated<{
    /** What the reader may do with it. */
    access?: AccessType;
    children?: string[];
  }>(),
);

export type KnowledgeArticle = RecordOf<typeof knowledgeArticle>;

export const knowledgeContent = declareRecord("knowledgeContent", {
  text: text({ max: 65_000 }),
  /** Name and text as they are read, for the search. */
  words: text({ folded: true }),
});

/** What one subject may do with one article. */
export const knowledgeAccessArticle = declareRecord("knowledgeAccessArticle", {
  accessType: choice(accessTypes, { required: true }),
  entityType: choice(Object.keys(accessSubjects) as AccessSubject[], { required: true }),
  knowledgeId: link("knowledgeArticle", { required: true }),
  userId: link("user", { owner: true }),
  departmentId: link("department", { owner: true }),
  positionId: link("position", { owner: true }),
  groupId: link("group", { owner: true }),
});
