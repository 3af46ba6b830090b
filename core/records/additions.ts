import type { Extension } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import type { Joins } from "./join.ts";
import { joinTo } from "./joined.ts";
import { requestNames } from "./requestNames.ts";

/** What a feature adds to the records of another: members that name its own records, and what requests ask for to get them. */
type Addition = { joins: Joins; asks: string[] };

/** The extension that both sides know, or the joins where the service answers with more than a declaration tells. */
export type Added = Extension | ({ kind: string } & Addition);

const additions = new Map<string, Addition>();

/** All that is added to a kind: one object that fills while the features register, before anything is drawn. */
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

/** What requests for a record of a kind ask for, with what features add to it. */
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

/** The same object for the same joins, so that joined records can be told to be the same too. */
export function joinsWithAdded(kind: string, joins: Joins): Joins {
  const added = additions.get(kind)?.joins;
  if (!added) return joins;
  let byKind = whole.get(joins);
  if (!byKind) whole.set(joins, (byKind = new Map()));
  let all = byKind.get(kind);
  if (!all) byKind.set(kind, (all = { ...added, ...joins }));
  return all;
}
