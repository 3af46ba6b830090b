import type { Id } from "#common/api.ts";
import type { QuizQuestionCollection } from "#common/records/quizQuestion.ts";
import { holdsSearched } from "#core/lib/search.ts";
import { top } from "#kit/tree/rows.ts";

type Collection = Pick<QuizQuestionCollection, "id" | "title" | "parentId" | "ordering">;

/** The collections below each parent, in their order. What lies in one that nobody knows of is never reached. */
export function levelsOf(collections: readonly Collection[]): Record<Id, Id[]> {
  const levels: Record<Id, Id[]> = {};
  for (const { id, parentId } of collections.toSorted((a, b) => a.ordering - b.ordering)) (levels[parentId || top] ??= []).push(id);
  return levels;
}

/** The way down to a collection, itself at the end. */
export function pathTo<C extends Collection>(collections: ReadonlyMap<Id, C>, id: Id): C[] {
  const path: C[] = [];
  for (let next = collections.get(id); next && !path.includes(next); next = collections.get(next.parentId ?? "")) path.unshift(next);
  return path;
}

/** The ways down to all collections whose titles hold a text. */
export function searchCollections<C extends Collection>(collections: readonly C[], text: string): C[][] {
  const byId = new Map(collections.map((collection) => [collection.id, collection]));
  return collections.filter(({ title }) => holdsSearched(title, text)).map(({ id }) => pathTo(byId, id));
}

/** Where a collection that was found lies. */
export const formatBreadcrumbs = (path: readonly Collection[]): string =>
  path
    .slice(0, -1)
    .map(({ title }) => title)
    .join(" / ");
