/*
 * Describes the inventory feature as one descriptor joined with two sections, items and types. The
 * first part holds what they share: texts, the menu group, a background worker, a dashboard widget
 * and the role permissions. Names and permissions of both sections come from names.ts, so menu,
 * guards and roles refer to the same values. In the menu, pagesPattern keeps the two entries
 * apart: "/inventory/types" does not match the items pattern, as "types" is neither "new" nor a
 * 36-character id.
 */
import { BoxFilled, BoxRegular } from "@fluentui/react-icons";
import { fileInventories, userInventories } from "#common/records/added/inventory.ts";
import { loadNamedExport } from "#core/lazy.ts";
import type { Permission } from "#common/permissions/index.ts";
import { menuEntry, permissionEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { itemRoutes } from "./items/routes.tsx";
import { itemsNames, typesNames } from "./names.ts";

/**
 * Short names for the permission sets of the two sections, used throughout the descriptor below.
 */
const [items, types] = [itemsNames.permissions, typesNames.permissions];
/**
 * The dependencies name the permissions that go with this one: writing items lists reading items
 * and reading types, since an item is created with both guards in place.
 */
const entry = (permission: Permission, dependencies?: Permission[]) => permissionEntry("inventory", permission, dependencies);

/**
 * Matches the pages that highlight a section in the menu: "/inventory", "/inventory/new", and the page and form of a record. Further pages,
 * such as the history, highlight only the group.
 */
const pagesPattern = (path: string) => new RegExp(`^${path}(/(new|[0-9a-f-]{36}(/edit)?))?$`, "i");

export default withSections(
  {
    key: "inventory",
    // The bundler splits the texts by language, so just the requested one is fetched.
    texts: (language) => import(`./texts/${language}.ts`),
    adds: [userInventories, fileInventories],
    people: { texts: ["inventory"], extensions: [() => import("./items/people.tsx")], fields: [() => import("./items/peopleFields.tsx")] },
    workers: [
      {
        // updates changed types for users who can only read items
        id: "inventory.typesOfItems",
        worker: loadNamedExport(() => import("./items/useItemTypesWorker.ts"), "useItemTypesWorker"),
        permissions: [items.read],
      },
    ],
    menu: {
      hr: [
        {
          title: "inventory:navMenu.group",
          icon: BoxRegular,
          activeIcon: BoxFilled,
          ordering: 95,
          modules: ["hr"],
          permissions: [items.read, types.read],
          compare: "some",
          children: [
            { ...menuEntry(itemsNames, { match: pagesPattern("/inventory") }), createPermissions: [items.write, types.read] },
            menuEntry(typesNames, { match: pagesPattern("/inventory/types") }),
          ],
        },
      ],
    },
    modules: {
      dashboard: {
        widgets: {
          inventoryCount: {
            name: "inventory:widgets.count.name",
            descriptionKey: "inventory:widgets.count.about",
            type: "custom",
            permissions: [items.read],
            path: "/inventories/widgets",
            // Passed as a function, so the filters' code is not loaded together with the
            // descriptor.
            filters: () => import("./widgets/countFilters.ts"),
          },
        },
      },
      roles: {
        permissions: [
          {
            title: "inventory:rolesBlock.title",
            list: [entry(items.read), entry(types.read), entry(items.write, [items.read, types.read]), entry(types.write, [types.read])],
          },
        ],
      },
    },
  },
  sectionFeature({
    ...itemsNames,
    isOpenToEverybody: true,
    // Store, pages and form are imported on demand. The descriptor itself is loaded with the list
    // of all features, so static imports here would pull the whole section in at start.
    section: async () => (await import("./store.ts")).inventories,
    list: async () => (await import("./items/InventoryListPage.tsx")).InventoryListPage,
    form: async () => (await import("./items/InventoryForm.tsx")).InventoryForm,
    view: async () => (await import("./items/InventoryInfoPage.tsx")).InventoryInfoPage,
    routes: itemRoutes,
    guards: { record: { permissions: [items.read] }, create: { permissions: [items.write, types.read] } },
  }),
  sectionFeature({
    ...typesNames,
    // Both sections take their store from the same module but pick different exports. Unlike the
    // items above, types pass no routes or guards of their own.
    section: async () => (await import("./store.ts")).inventoryTypes,
    list: async () => (await import("./types/InventoryTypesListPage.tsx")).InventoryTypesListPage,
    form: async () => (await import("./types/form/InventoryTypesForm.tsx")).InventoryTypesForm,
    view: async () => (await import("./types/InventoryTypesInfoPage.tsx")).InventoryTypesInfoPage,
  }),
);
