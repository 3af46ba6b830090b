/*
 * Fills the demo company's knowledge base from text files in a folder. `readArticles` turns their
 * lines into a flat list in reading order, and `fillKnowledge` rebuilds the tree from the depth of
 * each heading while it stores the articles. Users, departments, positions and files must be
 * filled first, because articles refer to them by name.
 */
import { randomUUID } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Id } from "#common/api.ts";
import { filesOfDocument } from "#common/document/files.ts";
import { knowledgeAccessArticle, knowledgeArticle, knowledgeContent, type AccessType } from "#common/records/knowledge.ts";
import type { Demo } from "../demo/demo.ts";
import { writeChange } from "../engine/data/change.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillFiles } from "./files.demo.ts";
import { documentOf, type Names } from "./knowledge/demoText.ts";
import { searchTextOf } from "./knowledge/search.ts";
import { fillPositions } from "./positions.demo.ts";
import { fillUsers } from "./users.demo.ts";

const folder = join(import.meta.dirname, "knowledge", "articles");

type Article = { id: Id; name: string; depth: number; settings: string[]; text: string[] };

/** Parses articles: "== Name {private; edit: Design}" starts one on the second level. */
function readArticles(): Article[] {
  // Sorting the file names fixes the order of the articles, and with it their parents and
  // positions. The files are read as one sequence, so a file that does not begin with a heading
  // continues the last article of the previous one.
  const lines = readdirSync(folder)
    .toSorted()
    .flatMap((name) => readFileSync(join(folder, name), "utf8").split("\n"));
  const articles: Article[] = [];
  for (const line of lines) {
    // "== Name {private; edit: Design}" gives the signs "==", hence depth 2, the name "Name" and
    // the settings "private" and "edit: Design". Lines that do not match leave `signs` undefined
    // and count as text.
    const [, signs, name, settings = ""] = /^(=+) (.+?)(?: \{(.+)\})?$/.exec(line) ?? [];
    // The id is assigned while parsing, so that a text can link to an article that is stored
    // later.
    if (signs) articles.push({ id: randomUUID(), name: name!, depth: signs.length, settings: settings.split("; "), text: [] });
    else articles.at(-1)!.text.push(line);
  }
  return articles;
}

/** Creates articles: public, restricted to departments, private, and archived. */
export function* fillKnowledge(demo: Demo): Generator<void, void> {
  const { store } = demo;
  // articles link to the records of their images
  demo.resultOf(fillFiles);
  const [people, departments, positions] = [demo.resultOf(fillUsers), demo.resultOf(fillDepartments), demo.resultOf(fillPositions)];
  const articles = readArticles();
  const pictureWidth = 650;
  const names: Names = {
    article: (name) => articles.find((article) => article.name === name)?.id,
    picture(name) {
      const found = demo.files.find(({ folders, record }) => folders[0] === "home" && record.name === name);
      // The height keeps the proportions: a picture of 1300 × 400 is shown as 650 × 200. If the
      // record has no size, both default to 1 and the result is a square.
      const { width: originalWidth = 1, height = 1 } = found?.record ?? {};
      return (
        found && {
          src: `/files/view/${found.id}`,
          sizes: { width: pictureWidth, height: Math.round((pictureWidth * height) / originalWidth) },
        }
      );
    },
  };
  /** Returns the department, position or employee with the given name. */
  function subjectOf(name: string) {
    // A department wins over a position of the same name, and a position over an employee. A name
    // found nowhere throws below, which stops the filling.
    const [departmentId, positionId] = [departments, positions].map((ids) => (ids as Record<string, Id | undefined>)[name]);
    if (departmentId) return { entityType: "department", departmentId } as const;
    if (positionId) return { entityType: "position", positionId } as const;
    return { entityType: "user", userId: people.get(name)!.id } as const;
  }

  // The path from the top to the current article, where index 0 holds depth 1. Headings must not
  // skip a level: a depth of 3 right after 1 would leave a gap at index 1, and the article would
  // end up without a parent.
  const ancestors: (Article & { isPublic: boolean; childCount: number })[] = [];
  let rootCount = 0;
  for (const [index, article] of articles.entries()) {
    const { id, name, depth } = article;
    // Keeps only the articles above this one.
    ancestors.length = depth - 1;
    const parent = ancestors.at(-1);
    // Articles in a private branch have the same access as its top.
    const settings = parent?.isPublic === false ? parent.settings : article.settings;
    const isPublic = !settings.includes("private");
    const text = documentOf(article.text, names);
    // Spreads the times over 300 steps in mixed order: index 27 gives 297, and index 28 gives 308
    // % 300 = 8.
    const timestamp = demo.ago((index * 11) % 300);
    store.insert(knowledgeArticle, {
      id,
      name,
      isPublic,
      status: settings.includes("archived") ? "archived" : "active",
      parentId: parent?.id ?? null,
      ordering: parent ? parent.childCount++ : rootCount++,
      contentId: store.insert(knowledgeContent, { text, words: searchTextOf(name, text) }),
      createdAt: timestamp,
      updatedAt: timestamp,
    });
    // The values are empty since the row exists already. This adds just the links to the files
    // that the text contains.
    writeChange(store, store.kinds.fullRecord(knowledgeArticle), { values: {}, links: { files: filesOfDocument(text) }, rows: {} }, id);
    // "edit: Design, Sales" becomes one grant per name. In a private branch these are the settings
    // of its top, so the articles below get the same grants.
    for (const setting of settings.filter((entry) => entry.includes(": "))) {
      const [accessType, subjects = ""] = setting.split(": ") as [AccessType, string];
      for (const subject of subjects.split(", "))
        store.insert(knowledgeAccessArticle, { knowledgeId: id, accessType, ...subjectOf(subject) });
    }
    // Stores the settings that were applied, not those in the heading, so that they reach deeper
    // levels too.
    ancestors.push({ ...article, settings, isPublic, childCount: 0 });
    // Pauses after each article, so the caller decides when the next one is stored.
    yield;
  }
}
