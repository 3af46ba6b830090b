import { useEffect, useMemo, useSyncExternalStore, type ReactNode } from "react";
import { loadNamespaces } from "#core/i18n/translator.ts";
import type { PeopleExtensions, PeopleSection } from "#core/people.ts";
import { fetchCode, loadOnce, waitForFirstScreen } from "#core/lazy.ts";
import type { CandidateEntry } from "#core/records/candidate.ts";
import type { Employee } from "#core/records/employee.ts";
import { registry } from "#core/registry.ts";
import type { LoadFilters } from "../section/filterPanel.tsx";
import type { FilterField } from "../section/SectionFilters.tsx";
import { insertAfter } from "./insertAfter.ts";

export type Person = Employee | CandidateEntry;

/** Sections that contain an extension, each with the name of its predecessor. */
export type PredecessorsBySection = { [S in PeopleSection]?: string };

/** Card that a feature adds to the profiles of people. */
export type PersonCardExtension = {
  /** Name by which other cards refer to this one as their predecessor. Defaults to `property`. */
  name?: string;
  /** Profiles that contain the card, each with its preceding card. */
  after: PredecessorsBySection;
  /** Name of the card above this one in its column on wide screens, if another card precedes it in the single column of phones. */
  afterInColumn?: string;
  /** Placed in the narrow column. */
  isInSidebar?: boolean;
  /** Property that the viewer needs permission to read. */
  property?: string;
  /** Renders the card, or nothing without content. */
  render: (person: Person, section: PeopleSection) => ReactNode;
};

/** Filter that a feature adds to lists of people. */
export type PersonFilterExtension = FilterField & {
  /** Lists that contain the filter, each with its preceding filter. */
  after: PredecessorsBySection;
};

declare module "#core/people.ts" {
  interface PeopleExtensions {
    cards: PersonCardExtension[];
    filters: PersonFilterExtension[];
  }
}

type Extensions = Partial<PeopleExtensions>[];

let loaded: Extensions = [];
const readLoaded = () => loaded;
const listeners = new Set<() => void>();
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

const extensionLoader = (kind: "extensions" | "fields") =>
  loadOnce(async () => {
    const modules = await Promise.all((registry.people?.[kind] ?? []).map((load) => fetchCode(load)));
    // Menus render with the rows of a list and load no texts, so those of the commands are loaded here.
    const commandNamespaces = modules.flatMap(({ commands = [] }) => commands.map(({ text }) => text.split(":")[0]!));
    await loadNamespaces(...new Set(commandNamespaces));
    loaded = [...loaded, ...modules];
    for (const listener of listeners) listener();
  });
/** Loads the extensions of pages and menus. */
export const loadPeopleExtensions = extensionLoader("extensions");
/** Loads the extensions of forms and filters. */
export const loadFormExtensions = extensionLoader("fields");

const extensionsOf = <N extends keyof PeopleExtensions>(modules: Extensions, name: N, section: PeopleSection) =>
  modules
    .flatMap((extension) => (extension[name] ?? []) as PeopleExtensions[N][number][])
    .filter((extension) => section in ("after" in extension ? extension.after : extension.of));

/** Returns the extensions of pages or menus, and loads them after the first screen. After a failure, loads them when the connection returns. */
export function usePeopleExtensions<N extends "cards" | "commands">(name: N, section: PeopleSection) {
  const modules = useSyncExternalStore(subscribe, readLoaded, readLoaded);
  useEffect(() => {
    const load = () => void loadPeopleExtensions().catch(() => addEventListener("online", load, { once: true }));
    void waitForFirstScreen().then(load);
    return () => removeEventListener("online", load);
  }, []);
  return useMemo(() => extensionsOf(modules, name, section), [modules, name, section]);
}

/** Returns the extensions of forms or filters, which must be loaded. */
export const loadedExtensions = <N extends "filters" | "formCards">(name: N, section: PeopleSection) => extensionsOf(loaded, name, section);

/** Returns the filters of a list of people, including those of features. */
export const withPersonFilters =
  (section: PeopleSection, load: LoadFilters): LoadFilters =>
  async () => {
    const [{ filters }] = await Promise.all([load(), loadFormExtensions()]);
    const added = loadedExtensions("filters", section).map((extension) => [extension.after[section]!, extension] as const);
    return { filters: { ...filters, fields: insertAfter<FilterField>(filters.fields, added, ({ name }) => [name]) } };
  };
