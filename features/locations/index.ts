import type { Permission } from "#common/permissions/index.ts";
import { locationsPermissions as keys } from "#common/permissions/locations.ts";
import { feature, type PermissionEntry } from "#core/feature.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { locationsRoutes, pages } from "./routes.tsx";
import { locations, shownInCalendar } from "./store.ts";

const right = (key: Permission, dependencies?: Permission[]): PermissionEntry => ({
  type: "permissions",
  key,
  title: `locations:rolesBlock.primary.${key}`,
  description: `locations:rolesBlock.secondary.${key}`,
  dependencies,
});

export default feature({
  ...dictionaryFeature(locations, { texts: (language) => import(`./texts/${language}.ts`), pages, ordering: 7 }),
  stores: [locations.store, shownInCalendar],
  routes: locationsRoutes,
  modules: {
    roles: {
      permissions: [
        {
          title: "locations:rolesBlock.title",
          list: [
            right(keys.ModuleSelfRead),
            right(keys.ModuleOtherRead, [keys.ModuleSelfRead]),
            { type: "divider" },
            right(keys.ModuleSelfWrite, [keys.ModuleSelfRead]),
            right(keys.ModuleOtherWrite, [keys.ModuleSelfWrite, keys.ModuleOtherRead]),
          ],
        },
      ],
    },
  },
});
