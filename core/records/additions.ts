import type { Extension } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { joinTo } from "./joined.ts";
import { requestNames } from "./requestNames.ts";
import { withSmallerRelations } from "./smallerRelations.ts";

/** Properties that a feature adds to another feature's records, and the relations that requests include to load them. */
type Addition = {
  joins: Joins;
  requestRelations: string[];
  /** Names of the added links to one record, without "Id". */
  links?: string[];
};

/** A declared extension, or only joins, for responses with properties that are not declared. */
export type RecordExtension = Extension | ({ kind: string } & Addition);

const additions = new Map<string, Addition>();

/** Returns all additions to a kind. The object is filled while features register, before the first render. */
export function additionsOf(kind: string): Addition {
  let addition = additions.get(kind);
  if (!addition) additions.set(kind, (addition = { joins: {}, requestRelations: [], links: [] }));
  return addition;
}

function toAddition(extension: RecordExtension): Addition {
  if ("joins" in extension) return extension;
  const joins = Object.entries(extension.properties).flatMap(([name, declaration]): [string, Joins[string]][] => {
    const isLinkOrRelation = "kind" in declaration;
    if (!isLinkOrRelation) return [];
    const property = name.replace(/Id$/, "");
    const nestedPaths = extension.shown.filter((path) => path.startsWith(`${property}.`)).map((path) => path.slice(property.length + 1));
    return [[property, joinTo(declaration.kind as Kind, nestedPaths)]];
  });
  const links = Object.entries(extension.properties).flatMap(([name, { type }]) => (type === "link" ? name.replace(/Id$/, "") : []));
  return {
    joins: Object.fromEntries(joins),
    requestRelations: requestNames(
      extension.kind,
      joins.map(([property]) => property),
    ),
    links,
  };
}

/** Returns the relations to request for a kind, including those added by features. */
export const allRequestRelations = (kind: string, relations: readonly string[]): string[] =>
  withSmallerRelations(kind, [...new Set([...relations, ...(additions.get(kind)?.requestRelations ?? [])])]);

export function registerExtension(extension: RecordExtension) {
  const { joins, requestRelations, links = [] } = toAddition(extension);
  const existing = additionsOf(extension.kind);
  Object.assign(existing.joins, joins);
  existing.links!.push(...links);
  existing.requestRelations.push(...requestRelations.filter((name) => !existing.requestRelations.includes(name)));
}

const mergedJoins = new WeakMap<Joins, Map<string, Joins>>();

/** Adds the joins of features. Returns the same object for the same `joins`, because joined records are cached by that object. */
export function joinsWithAdded(kind: string, joins: Joins): Joins {
  const addedJoins = additions.get(kind)?.joins;
  if (!addedJoins) return joins;
  let byKind = mergedJoins.get(joins);
  if (!byKind) mergedJoins.set(joins, (byKind = new Map()));
  let all = byKind.get(kind);
  if (!all) byKind.set(kind, (all = { ...addedJoins, ...joins }));
  return all;
}
