/*
 * Describes the analytics feature to the application: a common part with texts, menu, role
 * permissions and a worker, followed by one section for reports and one for schemas. Names and
 * permissions come from `names.ts`, so the menu, the guards and the sections agree on them. Pages,
 * forms, stores and the worker are given as functions with dynamic imports, which keeps their code
 * out of this module until it is requested.
 */
import { DataHistogramFilled, DataHistogramRegular } from "@fluentui/react-icons";
import { withTranslations } from "#core/i18n/translator.ts";
import { loadNamedExport } from "#core/lazy.ts";
import type { Permission } from "#common/permissions/index.ts";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { analyticsModules } from "./modules.ts";
import { reportsNames, schemasNames } from "./names.ts";

/**
 * Both sections import the same module, which is evaluated once, so they share its stores.
 */
const store = () => import("./store.ts");

/** With only the permission to write, users can open the section's form, but not its list or the page of a record. */
function sectionAccess<R extends Permission, W extends Permission>({ read, write }: { read: R; write: W }) {
  const readGuard = { permissions: [read] };
  return { permissions: { read: [read, write], write }, guards: { list: readGuard, record: readGuard } };
}
/**
 * The reports section spreads its guards a second time, because the `guards` object it declares
 * replaces the whole one from this access.
 */
const [reportsAccess, schemasAccess] = [sectionAccess(reportsNames.permissions), sectionAccess(schemasNames.permissions)];

/**
 * The menu group is compared with "some" over both read permissions, while each section below
 * brings its own access.
 */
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
    workers: [
      {
        id: "analytics.readyReports",
        worker: loadNamedExport(() => import("./reports/useReadyReportsWorker.ts"), "useReadyReportsWorker"),
        permissions: [reportsNames.permissions.read],
      },
    ],
  },
  sectionFeature({
    ...reportsNames,
    ...reportsAccess,
    section: async () => (await store()).reports,
    list: async () => (await import("./pages/ReportsListPage.tsx")).ReportsListPage,
    // the frequencies of schedules have the texts of leave periods
    form: async () => (await withTranslations(import("./reports/ReportForm.tsx"), "leave")).ReportForm,
    view: async () => (await import("./pages/ReportInfoPage.tsx")).ReportInfoPage,
    // reports cannot be edited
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
