import { useEffect, useMemo, useSyncExternalStore, type ReactNode } from "react";
import { loadNamespaces } from "#core/i18n/translator.ts";
import type { PeopleParts, PeopleSection } from "#core/people.ts";
import { fetchCode, loadOnce, waitForFirstScreen } from "#core/lazy.ts";
import type { CandidateEntry } from "#core/records/candidate.ts";
import type { Employee } from "#core/records/employee.ts";
import { registry } from "#core/registry.ts";
import type { LoadFilters } from "../section/filterPanel.tsx";
import type { FilterField } from "../section/SectionFilters.tsx";
import { insertAfter } from "./placeAfter.ts";

export type Person = Employee | CandidateEntry;

/** In which sections a part stands, and after which other there, by its name. */
export type PositionsBySection = { [S in PeopleSection]?: string };

/** A card that tells something of a person. */
export type PersonCardPart = {
  /** What other cards call it: the member that it reads, unless said otherwise. */
  name?: string;
  /** On whose pages it stands, and after which card there. */
  after: PositionsBySection;
  /** After which one in its own column, where that is another than on phones, which have a single one. */
  afterInColumn?: string;
  /** It stands in the narrow column. */
  isBeside?: boolean;
  /** A member of the record that the viewer must be allowed to read. */
  reads?: string;
  /** Nothing where there is nothing to tell. */
  draw: (person: Person, section: PeopleSection) => ReactNode;
};

/** A filter of a list of people. */
export type PersonFilterPart = FilterField & {
  /** In whose list it stands, and after which filter there. */
  after: PositionsBySection;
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
  parts
    .flatMap((part) => (part[name] ?? []) as PeopleParts[N][number][])
    .filter((part) => section in ("after" in part ? part.after : part.of));

/** What features add to the pages and menus of these people. What comes late joins then; without a connection, once that is back. */
export function usePeopleParts<N extends "cards" | "commands">(name: N, section: PeopleSection) {
  const parts = useSyncExternalStore(subscribe, read, read);
  useEffect(() => {
    const load = () => void loadPeopleParts().catch(() => addEventListener("online", load, { once: true }));
    // a list has its rows to show first
    void waitForFirstScreen().then(load);
    return () => removeEventListener("online", load);
  }, []);
  return useMemo(() => partsOf(parts, name, section), [parts, name, section]);
}

/** What features add to the forms and filters of these people. It must have been loaded. */
export const loadedParts = <N extends "filters" | "formCards">(name: N, section: PeopleSection) => partsOf(held, name, section);

/** The filters of a list of people, with those that features add. */
export const withPersonFilters =
  (section: PeopleSection, load: LoadFilters): LoadFilters =>
  async () => {
    const [{ filters }] = await Promise.all([load(), loadPeopleFields()]);
    const added = loadedParts("filters", section).map((part) => [part.after[section]!, part] as const);
    return { filters: { ...filters, fields: insertAfter<FilterField>(filters.fields, added, ({ name }) => [name]) } };
  };
