import { DataHistogramFilled, DataHistogramRegular } from "@fluentui/react-icons";
import type { Permission } from "#common/permissions/index.ts";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { analyticsModules } from "./modules.ts";
import { reportsNames, schemasNames } from "./names.ts";

const store = () => import("./store.ts");

/** Permission to write does not include permission to read: either one opens the section, while its list and records check their own. */
function doors<R extends Permission, W extends Permission>({ read, write }: { read: R; write: W }) {
  const toRead = { permissions: [read] };
  return { permissions: { read: [read, write], write }, guards: { list: toRead, record: toRead } };
}
const [toReports, toSchemas] = [doors(reportsNames.permissions), doors(schemasNames.permissions)];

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
    ...toReports,
    section: async () => (await store()).reports,
    list: async () => (await import("./pages/ReportsListPage.tsx")).ReportsListPage,
    form: async () => (await import("./reports/ReportForm.tsx")).ReportForm,
    view: async () => (await import("./pages/ReportInfoPage.tsx")).ReportInfoPage,
    guards: { ...toReports.guards, edit: false },
  }),
  sectionFeature({
    ...schemasNames,
    ...toSchemas,
    section: async () => (await store()).schemas,
    list: async () => (await import("./pages/SchemasListPage.tsx")).SchemasListPage,
    form: async () => (await import("./schemas/SchemaForm.tsx")).SchemaForm,
    view: async () => (await import("./pages/SchemaInfoPage.tsx")).SchemaInfoPage,
  }),
);
