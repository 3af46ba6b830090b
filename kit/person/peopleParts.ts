import { useEffect, useMemo, useSyncExternalStore, type ReactNode } from "react";
import { loadNamespaces } from "#core/i18n/translator.ts";
import type { PeopleParts, PeopleSection } from "#core/people.ts";
import { fetchCode, loadOnce } from "#core/lazy.ts";
import type { CandidateEntry } from "#core/records/candidate.ts";
import type { Employee } from "#core/records/employee.ts";
import { registry } from "#core/registry.ts";

export type Person = Employee | CandidateEntry;

/** A card that tells something of a person. */
export type PersonCardPart = {
  /** On whose pages it stands, and its place there. */
  of: { [S in PeopleSection]?: number };
  /** It stands in the narrow column. */
  isBeside?: boolean;
  /** A member of the record that the viewer must be allowed to read. */
  reads?: string;
  /** Nothing where there is nothing to tell. */
  draw: (person: Person, section: PeopleSection) => ReactNode;
};

declare module "#core/people.ts" {
  interface PeopleParts {
    cards: PersonCardPart;
  }
}

type Name = keyof PeopleParts;
type Held = { [N in Name]?: PeopleParts[N][] };

let held: Held = {};
const readers = new Set<() => void>();
const subscribe = (reader: () => void) => {
  readers.add(reader);
  return () => void readers.delete(reader);
};

const loaders = new Map<Name, () => Promise<void>>();

/** Fetches what features add, ahead of the page that shows it. */
export function loadPeopleParts(name: Name): Promise<void> {
  if (!loaders.has(name))
    loaders.set(
      name,
      loadOnce(async () => {
        const added = (registry.people?.[name] ?? []) as (() => Promise<PeopleParts[Name][]>)[];
        const found = (await Promise.all(added.map((load) => fetchCode(load)))).flat();
        // menus are drawn with the rows of lists, which wait for nobody's words
        await loadNamespaces(...new Set(found.flatMap((part) => ("text" in part ? part.text.split(":")[0]! : []))));
        held = { ...held, [name]: found };
        for (const reader of readers) reader();
      }),
    );
  return loaders.get(name)!();
}

const none: never[] = [];

/** What features add to the pages of these people. What comes late joins then; without a connection, once that is back. */
export function usePeopleParts<N extends Name>(name: N, section: PeopleSection): PeopleParts[N][] {
  const read = () => held[name];
  const parts: PeopleParts[N][] = useSyncExternalStore(subscribe, read, read) ?? none;
  useEffect(() => {
    const load = () => void loadPeopleParts(name).catch(() => addEventListener("online", load, { once: true }));
    load();
    return () => removeEventListener("online", load);
  }, [name]);
  return useMemo(() => parts.filter(({ of }) => section in of), [parts, section]);
}
