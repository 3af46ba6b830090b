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

/** Sections that contain an extension, each with the name of its predecessor. */
export type PositionsBySection = { [S in PeopleSection]?: string };

/** Card that a feature adds to the profiles of people. */
export type PersonCardPart = {
  /** Name for `after`. Defaults to the property that it reads. */
  name?: string;
  /** Profiles that contain the card, each with its preceding card. */
  after: PositionsBySection;
  /** Predecessor in its own column, if it differs from that in the single column of phones. */
  afterInColumn?: string;
  /** Placed in the narrow column. */
  isBeside?: boolean;
  /** Property that the viewer needs permission to read. */
  reads?: string;
  /** Renders the card, or nothing without content. */
  draw: (person: Person, section: PeopleSection) => ReactNode;
};

/** Filter that a feature adds to lists of people. */
export type PersonFilterPart = FilterField & {
  /** Lists that contain the filter, each with its preceding filter. */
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
    // Menus render with the rows of lists, so their texts must be loaded.
    await loadNamespaces(...new Set(parts.flatMap(({ commands = [] }) => commands.map(({ text }) => text.split(":")[0]!))));
    held = [...held, ...parts];
    for (const reader of readers) reader();
  });
/** Loads the extensions of pages and menus. */
export const loadPeopleParts = loaderOf("parts");
/** Loads the extensions of forms and filters. */
export const loadPeopleFields = loaderOf("fields");

const partsOf = <N extends keyof PeopleParts>(parts: Parts, name: N, section: PeopleSection) =>
  parts
    .flatMap((part) => (part[name] ?? []) as PeopleParts[N][number][])
    .filter((part) => section in ("after" in part ? part.after : part.of));

/** Returns the extensions of pages or menus. Re-renders when they load, also after the connection returns. */
export function usePeopleParts<N extends "cards" | "commands">(name: N, section: PeopleSection) {
  const parts = useSyncExternalStore(subscribe, read, read);
  useEffect(() => {
    const load = () => void loadPeopleParts().catch(() => addEventListener("online", load, { once: true }));
    // Loads after the rows of a list have rendered.
    void waitForFirstScreen().then(load);
    return () => removeEventListener("online", load);
  }, []);
  return useMemo(() => partsOf(parts, name, section), [parts, name, section]);
}

/** Returns the extensions of forms or filters, which must be loaded. */
export const loadedParts = <N extends "filters" | "formCards">(name: N, section: PeopleSection) => partsOf(held, name, section);

/** Returns the filters of a list of people, including those of features. */
export const withPersonFilters =
  (section: PeopleSection, load: LoadFilters): LoadFilters =>
  async () => {
    const [{ filters }] = await Promise.all([load(), loadPeopleFields()]);
    const added = loadedParts("filters", section).map((part) => [part.after[section]!, part] as const);
    return { filters: { ...filters, fields: insertAfter<FilterField>(filters.fields, added, ({ name }) => [name]) } };
  };
