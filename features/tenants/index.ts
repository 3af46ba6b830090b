/*
 * Registers the tenants feature with its texts, a preloaded worker and two settings panes for
 * owners. The panes are loaded lazily, while the rule for new companies is imported directly,
 * because extraCondition needs it before the demo data pane is loaded.
 */
import { feature } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { isNewCompany } from "./rules.ts";
import { useTenantsWorker } from "./useTenantsWorker.ts";

export default feature({
  key: "tenants",
  texts: (language) => import(`./texts/${language}.ts`),
  // reloads the page after the company's data was replaced, and offers demo data to owners of new companies
  workers: [{ id: "tenants", worker: async () => useTenantsWorker, preload: true }],
  modules: {
    settings: [
      {
        id: "subdomain",
        title: "tenants:pages.info.tab.label.subdomain",
        ordering: 2,
        permissions: ["owner"],
        component: lazyNamed(() => import("./TenantsSubdomainForm.tsx"), "TenantsSubdomainForm"),
        keywords: ["tenants:components.form.fieldLabel.subdomain"],
      },
      {
        id: "demoData",
        title: "tenants:pages.info.tab.label.demoData",
        ordering: 3,
        permissions: ["owner"],
        component: lazyNamed(() => import("./DemoDataForm.tsx"), "DemoDataForm"),
        keywords: ["tenants:pages.info.tab.label.demoData"],
        // Holds for companies without demo data that are less than 15 days old; a creation time of
        // null counts as new.
        extraCondition: ({ tenantCreatedAt, demoMode }) => !demoMode && isNewCompany(tenantCreatedAt),
      },
    ],
  },
});
