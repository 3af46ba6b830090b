import { useEffect, useMemo, useSyncExternalStore, type ReactNode } from "react";
import { loadNamespaces } from "#core/i18n/translator.ts";
import type { PeopleParts, PeopleSection } from "#core/people.ts";
import { fetchCode, loadOnce, untilStarted } from "#core/lazy.ts";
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
  /** Its place in its own column, where that is another. */
  at?: number;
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
    cards: PersonCardPart[];
    filters: PersonFilterPart[];
  }
}

type Parts = Partial<PeopleParts>[];

let held: Parts = [];
const read = () => held;
const readers = new Set<() => void>();
const subscribe = (reader: () => void) => {
  readers.add(reader);
  return () => void readers.delete(reader);
};

const loaderOf = (kind: "parts" | "fields") =>
  loadOnce(async () => {
    const parts = await Promise.all((registry.people?.[kind] ?? []).map((load) => fetchCode(load)));
    // menus are drawn with the rows of lists, which wait for nobody's words
    await loadNamespaces(...new Set(parts.flatMap(({ commands = [] }) => commands.map(({ text }) => text.split(":")[0]!))));
    held = [...held, ...parts];
    for (const reader of readers) reader();
  });
/** Fetches what features add to pages and menus, ahead of the page that shows it. */
export const loadPeopleParts = loaderOf("parts");
/** The same for forms and filters. */
export const loadPeopleFields = loaderOf("fields");

const partsOf = <N extends keyof PeopleParts>(parts: Parts, name: N, section: PeopleSection) =>
  parts.flatMap((part) => (part[name] ?? []) as PeopleParts[N][number][]).filter(({ of }) => section in of);

/** What features add to the pages and menus of these people. What comes late joins then; without a connection, once that is back. */
export function usePeopleParts<N extends "cards" | "commands">(name: N, section: PeopleSection) {
  const parts = useSyncExternalStore(subscribe, read, read);
  useEffect(() => {
    const load = () => void loadPeopleParts().catch(() => addEventListener("online", load, { once: true }));
    // a list has its rows to show first
    void untilStarted().then(load);
    return () => removeEventListener("online", load);
  }, []);
  return useMemo(() => partsOf(parts, name, section), [parts, name, section]);
}

/** What a section has itself, with what features add in its places there. The parts must have been loaded. */
export function withPeopleParts<N extends keyof PeopleParts, Own>(name: N, section: PeopleSection, own: readonly Own[]) {
  const all: (Own | PeopleParts[N][number])[] = [...own];
  const placeOf = ({ of }: PeopleParts[N][number]) => Number(of[section]);
  for (const part of partsOf(held, name, section).toSorted((one, other) => placeOf(one) - placeOf(other)))
    all.splice(placeOf(part) - 1, 0, part);
  return all;
}

/** The filters of a list of people, with those that features add. */
export const withPersonFilters =
  (section: PeopleSection, load: LoadFilters): LoadFilters =>
  async () => {
    const [{ filters }] = await Promise.all([load(), loadPeopleFields()]);
    return { filters: { ...filters, fields: withPeopleParts("filters", section, filters.fields) } };
  };
