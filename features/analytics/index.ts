import { DataHistogramFilled, DataHistogramRegular } from "@fluentui/react-icons";
import type { Permission } from "#common/permissions/index.ts";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { analyticsModules } from "./modules.ts";
import { reportsNames, schemasNames } from "./names.ts";

const store = () => import("./store.ts");

/** Whoever may only write gets to the form by its address; the menu is for those who read. */
const readers = (right: Permission) => ({ permissions: [right] });
const toReports = readers("analytics.reports.read");
const toSchemas = readers("analytics.schemas.read");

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
          permissions: [...toReports.permissions, ...toSchemas.permissions],
          compare: "some",
          children: [
            { ...menuEntry(reportsNames), ...toReports },
            { ...menuEntry(schemasNames), ...toSchemas },
          ],
        },
      ],
    },
    modules: analyticsModules,
  },
  sectionFeature({
    ...reportsNames,
    section: async () => (await store()).reports,
    list: async () => (await import("./pages/ReportsListPage.tsx")).ReportsListPage,
    form: async () => (await import("./reports/ReportForm.tsx")).ReportForm,
    view: async () => (await import("./pages/ReportInfoPage.tsx")).ReportInfoPage,
    guards: { list: toReports, record: toReports, edit: false },
    grants: [],
  }),
  sectionFeature({
    ...schemasNames,
    section: async () => (await store()).schemas,
    list: async () => (await import("./pages/SchemasListPage.tsx")).SchemasListPage,
    form: async () => (await import("./schemas/SchemaForm.tsx")).SchemaForm,
    view: async () => (await import("./pages/SchemaInfoPage.tsx")).SchemaInfoPage,
    guards: { list: toSchemas, record: toSchemas },
    grants: [],
  }),
);
