import type { SettingsTab } from "#core/feature.ts";
import { registry } from "#core/registry.ts";

const orderingOf = ({ ordering = Number.MAX_SAFE_INTEGER }: SettingsTab) => ordering;
/** Sorts tabs by `ordering`. Those without one come last, in the order of the features. @internal */
export const sortTabs = (tabs: SettingsTab[]) => tabs.toSorted((a, b) => orderingOf(a) - orderingOf(b));

let pages: SettingsTab[] | undefined;
/** Returns the settings tabs of all features. Call it only while rendering, when all features are registered. */
export const settingsPages = () => (pages ??= sortTabs(registry.modules?.settings ?? []));

export const withChildren = (tabs: SettingsTab[]) => tabs.flatMap((tab) => [tab, ...(tab.children ?? [])]);

export const parentOf = (tabs: SettingsTab[], id?: string) => tabs.find((tab) => tab.children?.some((child) => child.id === id));

/** Filters tabs and their children. The children of a removed tab are removed, too. */
export const filterTabs = (tabs: SettingsTab[], matches: (tab: SettingsTab) => boolean): SettingsTab[] =>
  tabs.filter(matches).map((tab) => (tab.children ? { ...tab, children: filterTabs(tab.children, matches) } : tab));

/** Returns the tabs with matching keywords, including their parents. */
export function findTabs(tabs: SettingsTab[], matches: (keywords: string[]) => boolean): SettingsTab[] {
  const isFound = ({ keywords }: SettingsTab) => !!keywords && matches(keywords);
  const found = new Set(withChildren(tabs).filter(isFound));
  return filterTabs(tabs, (tab) => found.has(tab) || !!tab.children?.some((child) => found.has(child)));
}

export const namespacesOf = (tabs: SettingsTab[]) => [
  ...new Set(withChildren(tabs).flatMap(({ title, keywords = [] }) => [title, ...keywords].map((text) => text.split(":")[0]!))),
];
