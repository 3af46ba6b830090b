/*
 * Registers offices as a dictionary feature of the "hr" module, with their permissions, role
 * entries and loaders. Section, pages and texts are behind dynamic imports, so registering the
 * feature does not load them.
 */
import { withTranslations } from "#core/i18n/translator.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

export default dictionaryFeature({
  key: "locations",
  module: "hr",
  ordering: 7,
  permissions: { read: "locations.module.self.read", write: "locations.module.self.write" },
  rolePermissions: [
    permissionEntry("locations", "locations.module.self.read"),
    permissionEntry("locations", "locations.module.other.read", ["locations.module.self.read"]),
    { type: "divider" },
    permissionEntry("locations", "locations.module.self.write", ["locations.module.self.read"]),
    permissionEntry("locations", "locations.module.other.write", ["locations.module.self.write", "locations.module.other.read"]),
  ],
  // The language code is the file name, so "uk" loads ./texts/uk.ts.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).locations,
  list: async () => (await import("./LocationsListPage.tsx")).LocationsListPage,
  // The form contains the holidays picker, so the "holidays" texts are requested along with it.
  form: async () => (await withTranslations(import("./LocationsForm.tsx"), "holidays")).LocationsForm,
  view: async () => (await import("./LocationsInfoPage.tsx")).LocationsInfoPage,
});
