import { DataHistogramFilled, DataHistogramRegular } from "@fluentui/react-icons";
import type { Permission } from "#common/permissions/index.ts";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { analyticsModules } from "./modules.ts";
import { reportsNames, schemasNames } from "./names.ts";

const store = () => import("./store.ts");

/** Users without the permission to read can open the form of the section if they can write, but no list or record page. */
function sectionAccess<R extends Permission, W extends Permission>({ read, write }: { read: R; write: W }) {
  const readGuard = { permissions: [read] };
  return { permissions: { read: [read, write], write }, guards: { list: readGuard, record: readGuard } };
}
const [reportsAccess, schemasAccess] = [sectionAccess(reportsNames.permissions), sectionAccess(schemasNames.permissions)];

export default withSections(
  {
    key: "analytics",
    texts: (language) => import(`./texts/${language}.ts`),
    menu: {
      modules: [
        {
          title: "analytics:navMenu.analytics",
          icon: DataHistogramRegular,
          activeIcon: DataHistogramFilled,
          permissions: [reportsNames.permissions.read, schemasNames.permissions.read],
          compare: "some",
          children: [menuEntry(reportsNames), menuEntry(schemasNames)],
        },
      ],
    },
    modules: analyticsModules,
  },
  sectionFeature({
    ...reportsNames,
    ...reportsAccess,
    section: async () => (await store()).reports,
    list: async () => (await import("./pages/ReportsListPage.tsx")).ReportsListPage,
    form: async () => (await import("./reports/ReportForm.tsx")).ReportForm,
    view: async () => (await import("./pages/ReportInfoPage.tsx")).ReportInfoPage,
    guards: { ...reportsAccess.guards, edit: false },
  }),
  sectionFeature({
    ...schemasNames,
    ...schemasAccess,
    section: async () => (await store()).schemas,
    list: async () => (await import("./pages/SchemasListPage.tsx")).SchemasListPage,
    form: async () => (await import("./schemas/SchemaForm.tsx")).SchemaForm,
    view: async () => (await import("./pages/SchemaInfoPage.tsx")).SchemaInfoPage,
  }),
);
