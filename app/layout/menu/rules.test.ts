/*
 * Tests the menu rules on one fixture menu, which is filtered as in `NavMenu` and turned into
 * short strings that show order, nesting and create links at once. Sorting and the matching of the
 * current page have their own tables below.
 */
import { expect, test } from "vitest";
import type { MenuEntry } from "#core/feature.ts";
import { can } from "#core/session/can.ts";
import { buildMenuGroups, filterMenuByModules, filterMenuByPermissions, isMenuEntryActive, sortMenuEntries } from "./rules.ts";

/**
 * The overrides are spread last, so a test can also remove the default path with `path:
 * undefined`, as folders need.
 */
const entry = (title: string, overrides: Partial<MenuEntry> = {}): MenuEntry => ({ title, path: `/${title}`, ...overrides });

/**
 * Posts is listed before home on purpose: the orderings 20, 0 and 20 must give home, posts,
 * calendar.
 */
const groups = buildMenuGroups({
  core: [entry("posts", { ordering: 20 }), entry("home", { ordering: 0 }), entry("calendar", { ordering: 20, modules: ["calendar"] })],
  recruiting: [entry("vacancies")],
  hr: [
    entry("groups", { modules: ["hr"], create: "/groups/new", createPermissions: ["groups.module.write", "users.module.read"] }),
    {
      title: "forms",
      modules: ["surveys"],
      children: [
        entry("drafts", { permissions: ["surveys.forms.read"] }),
        entry("results", { permissions: ["surveys.results.candidates.read", "surveys.results.users.other.read"], compare: "some" }),
      ],
    },
  ],
  modules: [
    entry("messages", {
      permissions: ["messages.module.users.read"],
      create: "/messages/new",
      createPermissions: ["messages.module.candidates.write", "messages.module.users.write"],
      createCompare: "some",
    }),
  ],
  registry: [
    entry("fields", { modules: ["hr", "recruiting"], permissions: ["fields.module.read"] }),
    entry("tags", { ordering: 1, permissions: ["tags.module.read", "tags.module.write"] }),
  ],
});

/** Serializes the menu: "group: entry (its children)+", where a plus marks a create link. */
const serializeMenu = (entries: MenuEntry[]) =>
  entries.map(({ title, children = [] }) => {
    const names = children.map((child) => {
      const inner = child.children?.map((one) => one.title).join(" ");
      // Titles of groups and the dictionary folder are translation keys, so only the part after
      // the last dot is kept: "layouts:navMenu.registry" becomes "registry".
      return `${child.title.split(".").at(-1)}${inner ? ` (${inner})` : ""}${child.create ? "+" : ""}`;
    });
    return `${title.split(".").at(-1)}: ${names.join(", ")}`;
  });

// The third case covers the compare modes. Groups loses its plus because it has one of two create
// permissions and no `createCompare`, while messages keeps its plus through "some". Tags needs
// both of its permissions but has one, so it goes, and the emptied registry folder and addition
// group go with it.
test.each([
  {
    who: "the owner of a company that has everything",
    modules: ["hr", "recruiting", "calendar", "surveys"] as const,
    permissions: ["owner"],
    menu: [
      "core: home, posts, calendar",
      "recruiting: vacancies",
      "hr: groups+, forms (drafts results)",
      "modules: messages+",
      "addition: registry (tags fields)",
    ],
  },
  {
    who: "a user without permissions in a company without modules",
    modules: [],
    permissions: [],
    menu: ["core: home, posts"],
  },
  {
    who: "a user with some permissions, who sees only the entries and create links that these allow",
    modules: ["hr", "surveys"] as const,
    permissions: [
      "groups.module.write",
      "surveys.results.users.other.read",
      "messages.module.users.read",
      "messages.module.users.write",
      "tags.module.read",
    ],
    menu: ["core: home, posts", "hr: groups, forms (results)", "modules: messages+"],
  },
  {
    who: "a user in a company with one of an entry's two modules",
    modules: ["recruiting"] as const,
    permissions: ["fields.module.read"],
    menu: ["core: home, posts", "recruiting: vacancies", "addition: registry (fields)"],
  },
])("the menu of $who", ({ modules, permissions, menu }) => {
  // Uses the real `can`, so the expected menus also depend on how it treats "owner" and a missing
  // `compare`.
  const shown = filterMenuByPermissions((query) => can(permissions, query), filterMenuByModules([...modules], groups));
  expect(serializeMenu(shown)).toEqual(menu);
});

test("entries with equal `ordering` keep the order of the features, those without it come last", () => {
  const list = [entry("c"), entry("a", { ordering: 20 }), entry("b", { ordering: 20 }), entry("d"), entry("first", { ordering: 0 })];
  // The 0 of "first" must count as an ordering, not as a missing one.
  expect(sortMenuEntries(list).map(({ title }) => title)).toEqual(["first", "a", "b", "c", "d"]);
});

// Each row sets the entry apart from a plain prefix check: "/leave/types" starts with "/leave",
// yet the anchored pattern rejects it, and `isActive` overrules a matching path. Case is ignored
// for both prefixes and patterns.
test.each<[string, string, boolean, Partial<MenuEntry>]>([
  ["an entry", "/Files/new", true, { path: "/files" }],
  ["an entry", "/users", false, { path: "/files" }],
  ["the entry of the start page", "/users", false, { path: "/" }],
  ["an entry with a pattern", "/leave/types", false, { path: "/leave", match: /^\/leave$/ }],
  ["an entry with a pattern", "/LEAVE", true, { path: "/leave", match: /^\/leave$/ }],
  ["an entry with `isActive`", "/forms/evaluations/results", false, { path: "/forms", isActive: (path) => !path.endsWith("results") }],
  ["a folder with the page", "/leave/types", true, { path: undefined, children: [entry("leave"), entry("leave/types")] }],
  ["a folder of other pages", "/users", false, { path: undefined, children: [entry("leave")] }],
])("%s on the page %s is active: %s", (_, path, isActive, overrides) =>
  expect(isMenuEntryActive(entry("any", overrides), path)).toBe(isActive),
);
