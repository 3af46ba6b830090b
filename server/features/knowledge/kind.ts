/*
 * Defines how articles are read, checked and stored. For a change, readBody turns the request into
 * values, check settles the visibility against the parent, and storeContent writes what goes
 * beyond the plain fields: text, sibling order, visibility of descendants and grants. Two trees
 * are in use: treeOf holds every article and serves the rules about structure, while visibleTreeOf
 * holds what one person may see and serves permissions and output. Swapping them would either
 * reveal hidden articles or miss them in checks.
 */
import type { Id } from "#common/api.ts";
import { isTooDeep } from "#common/document/document.ts";
import { filesOfDocument } from "#common/document/files.ts";
import {
  knowledgeAccessArticle,
  knowledgeArticle,
  knowledgeContent,
  type AccessType,
  type KnowledgeArticle,
} from "#common/records/knowledge.ts";
import type { Call } from "../../engine/call.ts";
import { readField } from "../../engine/data/change.ts";
import { canReadRecord, type Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import type { Row } from "../../engine/data/table.ts";
import { unprocessable, forbidden, invalidFields } from "../../engine/httpError.ts";
import { sortsBy, type Resource, type CompletedChange } from "../../engine/resource.ts";
import { writeGrants } from "./grants.ts";
import { renumberSiblings } from "../../engine/siblings.ts";
import { searchTextOf } from "./search.ts";
import { branchesOf, visibleTreeOf, treeOf, visibleArticles, withAncestors } from "./articleTree.ts";

const belowItselfMessage = {
  en: "An article cannot stand below itself",
  ua: "Стаття не може бути вкладена сама в себе",
  ru: "Статья не может быть вложена сама в себя",
};

const forbiddenArticlesMessage = {
  en: "Among the articles below this one there are some that you may not change, and they would become public or private with it",
  ua: "Серед вкладених статей є такі, які ви не можете змінювати, а вони стали б публічними або приватними разом із цією",
  ru: "Среди вложенных статей есть такие, которые вы не можете изменять, а они стали бы публичными или приватными вместе с этой",
};

const hiddenParentMessage = {
  en: "This article is below one that you cannot see, and is public or private with it",
  ua: "Ця стаття вкладена в іншу, якої ви не бачите, і стає публічною або приватною разом із нею",
  ru: "Эта статья вложена в другую, которую вы не видите, и становится публичной или приватной вместе с ней",
};

/** Returns the files in a text that its author can read. Readers of the article get access only to these files. */
function filesIn(call: Call, text: string | null): Id[] {
  const kind = call.store.kinds.get("file")!;
  const files = load(call, kind, filesOfDocument(text));
  return files.filter((file) => canReadRecord(kind, file, call.person, call.store)).map(({ id }) => id);
}

function readText(call: Call, sent: unknown) {
  const text = readField("text", knowledgeContent.fields.text, sent);
  if (isTooDeep(text)) throw unprocessable("unreadable");
  return { text, files: filesIn(call, text) };
}

function readParent(call: Call, sent: unknown, record?: KnowledgeArticle) {
  const id = record?.id;
  const parentId = (sent || null) as Id | null;
  const { parents, permissions } = visibleTreeOf(call);
  // An article at the top of the visible tree can have a hidden parent, which is preserved.
  if (id && parents.get(id) === parentId) return { parentId: treeOf(call.store).get(id)!.parentId };
  // A hidden parent gets the same answer as one that does not exist, so the reply does not
  // disclose it.
  if (parentId && !permissions.has(parentId)) throw invalidFields({ parent_id: "unknown" });
  // withAncestors starts with the proposed parent itself, so this catches the article as its own
  // parent as well as a parent from its own branch. A cycle would make withAncestors recurse
  // without end. The full tree is needed because hidden articles may lie in between.
  if (id && withAncestors(treeOf(call.store), parentId).some((ancestor) => ancestor.id === id))
    throw invalidFields({ parent_id: [{ message: belowItselfMessage }] });
  return { parentId };
}

/** Stores text, position, visibility and grants of an article. */
function storeContent({ store, person }: Call, { id, before, change, body = {} }: CompletedChange<typeof knowledgeArticle>): void {
  // The row already holds the new values here, while `before` holds the old ones and is missing
  // for a new article.
  const { name, parentId, contentId, isPublic } = store.get(knowledgeArticle, id)!;
  // The name is part of the search words, so a rename rewrites them even if no text was sent.
  if (!before || body.text !== undefined || name !== before.name) {
    const newText = contentId && body.text === undefined ? store.get(knowledgeContent, contentId)!.text : body.text;
    const text = (newText as string | null | undefined) ?? null;
    const content = { text, words: searchTextOf(name, text) };
    if (contentId) store.update(knowledgeContent, contentId, content);
    else store.update(knowledgeArticle, id, { contentId: store.insert(knowledgeContent, content) });
  }
  const isMoved = !before || before.parentId !== parentId;
  if (isMoved || body.ordering !== undefined) renumberSiblings(store, knowledgeArticle, parentId, id, body.ordering as number | undefined);
  // A move also changes the list that the article has left.
  if (before && isMoved) renumberSiblings(store, knowledgeArticle, before.parentId);
  // Descendants share the visibility of the article, so the whole branch is updated; branchesOf
  // includes the article itself.
  if (change?.values.isPublic !== undefined)
    for (const descendantId of branchesOf(treeOf(store), [id]))
      store.run("UPDATE knowledgeArticle SET isPublic = ? WHERE id = ?", isPublic ? 1 : 0, descendantId);
  if (body.access !== undefined) writeGrants(store, id, body.access);
  // Without a grant of their own, creators would fall back to what their teams or module rights
  // give, which may not include editing.
  if (!before && !person.can("knowledge.module.fullAccess"))
    store.insert(knowledgeAccessArticle, { knowledgeId: id, entityType: "user", userId: person.id, accessType: "full" });
}

const canEdit = (permission?: AccessType) => permission === "edit" || permission === "full";

export const articleKind: Resource<typeof knowledgeArticle> = {
  record: knowledgeArticle,
  read: (person, { id }, store) => visibleTreeOf({ person, store }).permissions.has(id!),
  // Without an id the article is still to be created, so the module right decides.
  write: (person, { id }, store) =>
    id ? canEdit(visibleTreeOf({ person, store }).permissions.get(id)) : person.can("knowledge.module.create"),
  visible: visibleArticles,
  embeddedFiles: ["files"],
  extraProperties: ["text", "access"],
  derive({ id, contentId }, context) {
    // The parent given out is the nearest visible ancestor, the same value that readParent
    // recognises as unchanged when it is sent back.
    const { permissions, parents } = visibleTreeOf(context);
    // Lists contain only the id of the content.
    return { access: permissions.get(id), parentId: parents.get(id) ?? null, content: contentId };
  },
  computedRelations: {
    children(response, context, ids) {
      const { children } = visibleTreeOf(context);
      const found = new Map(ids.map((id) => [id, children.get(id) ?? []]));
      response.add(articleKind, load(context, articleKind, [...found.values()].flat()));
      return found;
    },
  },
  sorts: sortsBy(["ordering", "name", "createdAt", "updatedAt"]),

  readBody({ name, status, isPublic, parent_id, text, ordering, access }, call, record): Row {
    const body = { name, status, isPublic, ...(text !== undefined && readText(call, text)) };
    const parentValues = parent_id === undefined ? {} : readParent(call, parent_id, record);
    return record ? { ...body, ...parentValues, ordering, access } : { ...body, ...parentValues };
  },
  check(call, { values }, record) {
    const tree = treeOf(call.store);
    // Undefined means that no parent was sent and the stored one applies, while null puts the
    // article at the top.
    const parentId = values.parentId === undefined ? record?.parentId : values.parentId;
    const parent = parentId && tree.get(parentId);
    const { permissions } = visibleTreeOf(call);
    if (parent) {
      // An article is public or private like its parent.
      const isPublic = !!parent.isPublic;
      // The form only offers the choice if the user sees no parent.
      if (!permissions.has(parent.id) && (values.isPublic ?? isPublic) !== isPublic) throw invalidFields({ isPublic: hiddenParentMessage });
      // A private article moved below a public parent gets isPublic = true here, and storeContent
      // passes it on to the branch. If the value already matches it is dropped, so the branch is
      // left alone.
      if (record?.isPublic === isPublic) delete values.isPublic;
      else values.isPublic = isPublic;
    }
    const changesVisibility = values.isPublic !== undefined && values.isPublic !== record?.isPublic;
    // Descendants hidden from the user have no entry in the permissions and so count as not
    // editable. A new article is exempt, as nothing stands below it yet.
    if (record && changesVisibility && !branchesOf(tree, [record.id]).every((id) => canEdit(permissions.get(id))))
      throw forbidden(forbiddenArticlesMessage);
  },
  inTransaction: storeContent,
};

/** Article with its text. */
export const articleWithContent: typeof articleKind = { ...articleKind, included: ["content"] };

/** Only accessible as part of its article. `words` is used for searching. */
export const contentKind: Kind<typeof knowledgeContent> = { record: knowledgeContent, derive: () => ({ words: undefined }) };
