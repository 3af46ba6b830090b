import type { Extension } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { joinTo } from "./joined.ts";
import { requestNames } from "./requestNames.ts";

/** Properties that a feature adds to another feature's records, and the relations that requests include to load them. */
type Addition = { joins: Joins; asks: string[] };

/** A shared extension, or joins for responses with more than the declaration. */
export type Added = Extension | ({ kind: string } & Addition);

const additions = new Map<string, Addition>();

/** Returns all additions to a kind. The object is filled while features register, before the first render. */
export function addedTo(kind: string): Addition {
  let addition = additions.get(kind);
  if (!addition) additions.set(kind, (addition = { joins: {}, asks: [] }));
  return addition;
}

function additionOf(added: Added): Addition {
  if ("joins" in added) return added;
  const linked = Object.entries(added.properties).flatMap(([name, to]): [string, Joins[string]][] => {
    if (!("kind" in to)) return [];
    const property = name.replace(/Id$/, "");
    const behind = added.shown.filter((path) => path.startsWith(`${property}.`)).map((path) => path.slice(property.length + 1));
    return [[property, joinTo(to.kind as Kind, behind)]];
  });
  return { joins: Object.fromEntries(linked), asks: requestNames(linked.map(([property]) => property)) };
}

/** Returns the relations to request for a kind, including those added by features. */
export const asksWithAdded = (kind: string, asks: readonly string[]): string[] => [
  ...new Set([...asks, ...(additions.get(kind)?.asks ?? [])]),
];

export function add(added: Added) {
  const { joins, asks } = additionOf(added);
  const held = addedTo(added.kind);
  Object.assign(held.joins, joins);
  held.asks.push(...asks.filter((name) => !held.asks.includes(name)));
}

const whole = new WeakMap<Joins, Map<string, Joins>>();

/** Returns the joins including added ones. The result is memoized, so that joined records can be compared by identity. */
export function joinsWithAdded(kind: string, joins: Joins): Joins {
  const added = additions.get(kind)?.joins;
  if (!added) return joins;
  let byKind = whole.get(joins);
  if (!byKind) whole.set(joins, (byKind = new Map()));
  let all = byKind.get(kind);
  if (!all) byKind.set(kind, (all = { ...added, ...joins }));
  return all;
}
