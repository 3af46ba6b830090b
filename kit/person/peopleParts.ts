import { useEffect, useMemo, useSyncExternalStore, type ReactNode } from "react";
import { loadNamespaces } from "#core/i18n/translator.ts";
import type { PeopleParts, PeopleSection } from "#core/people.ts";
import { fetchCode, loadOnce } from "#core/lazy.ts";
import type { CandidateEntry } from "#core/records/candidate.ts";
import type { Employee } from "#core/records/employee.ts";
import { registry } from "#core/registry.ts";
import type { LoadFilters } from "../section/filterPanel.tsx";
import type { FilterField } from "../section/SectionFilters.tsx";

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

/** A filter of a list of people. */
export type PersonFilterPart = FilterField & {
  /** In whose list, and its place among the filters there. */
  of: { [S in PeopleSection]?: number };
};

declare module "#core/people.ts" {
  interface PeopleParts {
    cards: PersonCardPart;
    filters: PersonFilterPart;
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

/** The filters of a list of people, with those that features add in their places. */
export const withPersonFilters =
  (section: PeopleSection, load: LoadFilters): LoadFilters =>
  async () => {
    const [{ filters }] = await Promise.all([load(), loadPeopleParts("filters")]);
    const fields = [...filters.fields];
    const placeOf = ({ of }: PersonFilterPart) => of[section] ?? 0;
    const added = (held.filters ?? []).filter(placeOf).toSorted((one, other) => placeOf(one) - placeOf(other));
    for (const filter of added) fields.splice(placeOf(filter) - 1, 0, filter);
    return { filters: { ...filters, fields } };
  };
