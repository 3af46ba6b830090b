import { locationsPermissions as keys } from "#common/permissions/locations.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";
import { rightsLine } from "#kit/section/sectionFeature.tsx";

export default dictionaryFeature({
  key: "locations",
  module: "hr",
  hasPage: true,
  ordering: 7,
  rights: { read: keys.ModuleSelfRead, write: keys.ModuleSelfWrite },
  grants: [
    rightsLine("locations", keys.ModuleSelfRead),
    rightsLine("locations", keys.ModuleOtherRead, [keys.ModuleSelfRead]),
    { type: "divider" },
    rightsLine("locations", keys.ModuleSelfWrite, [keys.ModuleSelfRead]),
    rightsLine("locations", keys.ModuleOtherWrite, [keys.ModuleSelfWrite, keys.ModuleOtherRead]),
  ],
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).locations,
  pages: () => import("./pages.tsx"),
});
