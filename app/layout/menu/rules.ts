import type { TenantModule } from "#common/api.ts";
import type { MenuEntry, MenuList } from "#core/feature.ts";
import { byOrdering } from "#core/lib/lists.ts";
import type { PermissionQuery } from "#core/session/can.ts";

/** Sorts entries by `ordering`, those without it last. Equal ones keep the order of the features. @internal */
export const sortMenuEntries = (list: MenuEntry[] = []) => list.toSorted(byOrdering);

/** Returns the five groups of the menu. The last one ends with a folder of the dictionaries, which gets the given icons. */
export function buildMenuGroups(
  menu: Partial<Record<MenuList, MenuEntry[]>>,
  folderIcons: Pick<MenuEntry, "icon" | "activeIcon"> = {},
): MenuEntry[] {
  const dictionaries = { ...folderIcons, title: "layouts:navMenu.registry", children: sortMenuEntries(menu.registry) };
  return [
    { title: "layouts:navMenu.core", children: sortMenuEntries(menu.core) },
    { title: "layouts:navMenu.recruiting", children: sortMenuEntries(menu.recruiting), modules: ["recruiting"] },
    { title: "layouts:navMenu.hr", children: sortMenuEntries(menu.hr) },
    { title: "layouts:navMenu.modules", children: sortMenuEntries(menu.modules) },
    { title: "layouts:navMenu.addition", children: [...sortMenuEntries(menu.addition), dictionaries] },
  ];
}

/** Removes entries of disabled modules. */
export const filterMenuByModules = (enabled: TenantModule[], entries: MenuEntry[]): MenuEntry[] =>
  entries
    .filter(({ modules }) => !modules || modules.some((name) => enabled.includes(name)))
    .map((entry) => (entry.children ? { ...entry, children: filterMenuByModules(enabled, entry.children) } : entry));

/** Nesting level of the entries in a folder. Groups have level 1, their entries level 2. */
const folderEntryLevel = 3;

/**
 * Removes entries and create links without permission, and empty groups. Entries in a folder need any or all of their permissions, as
 * `compare` says; groups and other entries always need any.
 */
export function filterMenuByPermissions(can: (query: PermissionQuery) => boolean, entries: MenuEntry[], level = 1): MenuEntry[] {
  return entries.flatMap((entry) => {
    const { permissions, compare, create, createPermissions, createCompare } = entry;
    if (permissions && !can({ required: permissions, compare: level < folderEntryLevel ? "some" : compare })) return [];
    const children = entry.children && filterMenuByPermissions(can, entry.children, level + 1);
    if (children?.length === 0) return [];
    const canCreate = !createPermissions || can({ required: createPermissions, compare: createCompare });
    return { ...entry, children, create: canCreate ? create : undefined };
  });
}

/** Checks whether a path belongs to an entry. */
export function isMenuEntryActive(entry: MenuEntry, path: string): boolean {
  if (entry.isActive) return entry.isActive(path);
  const isBelow = ({ path: start }: MenuEntry) => !!start && path.toLowerCase().startsWith(start.toLowerCase());
  if (entry.children) return entry.children.some(isBelow);
  if (entry.path === "/") return path === "/";
  return entry.match ? new RegExp(entry.match, "i").test(path) : isBelow(entry);
}
