import type { Id } from "#common/api.ts";
import type { QuizQuestionCollection } from "#common/records/quizQuestion.ts";
import { nameMatchesSearch } from "#core/lib/search.ts";
import { rootKey } from "#kit/tree/rows.ts";

type Collection = Pick<QuizQuestionCollection, "id" | "title" | "parentId" | "ordering">;

/** Returns the sorted ids of the collections below each parent. */
export function levelsOf(collections: readonly Collection[]): Record<Id, Id[]> {
  const levels: Record<Id, Id[]> = {};
  for (const { id, parentId } of collections.toSorted((a, b) => a.ordering - b.ordering)) (levels[parentId || rootKey] ??= []).push(id);
  return levels;
}

/** Returns the path from the top level to a collection, including the collection itself. */
export function pathTo<C extends Collection>(collections: ReadonlyMap<Id, C>, id: Id): C[] {
  const path: C[] = [];
  for (let next = collections.get(id); next && !path.includes(next); next = collections.get(next.parentId ?? "")) path.unshift(next);
  return path;
}

/** Returns the paths to all collections whose titles contain the text. */
export function searchCollections<C extends Collection>(collections: readonly C[], text: string): C[][] {
  const byId = new Map(collections.map((collection) => [collection.id, collection]));
  return collections.filter(({ title }) => nameMatchesSearch(title, text)).map(({ id }) => pathTo(byId, id));
}

/** Returns the titles of a collection's parents, separated by slashes. */
export const formatBreadcrumbs = (path: readonly Collection[]): string =>
  path
    .slice(0, -1)
    .map(({ title }) => title)
    .join(" / ");
