/*
 * Declares what candidates contribute outside their own pages: a settings group with two tabs and
 * two dashboard widgets. The entries are plain data; the tab components and widget filters are
 * reached through dynamic imports, so reading this object does not load them. Titles and names are
 * translation keys with the "candidates" namespace.
 */
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { keywords } from "./settings/keywords.ts";

/**
 * Shared by the settings group, both of its tabs and the count widget. Each tab pairs it with the
 * write permission for its own kind of settings.
 */
const readPermission = "candidates.information.main.read";

/** Adds candidates to the settings and the dashboard. */
export const candidatesModules: FeatureDescriptor["modules"] = {
  settings: [
    {
      id: "candidates",
      title: "candidates:settings.tab.candidates",
      ordering: 7,
      permissions: [readPermission],
      compare: "some",
      children: [
        {
          id: "candidates-common",
          title: "candidates:settings.tab.common",
          permissions: ["settings.modules.write", readPermission],
          component: lazyNamed(() => import("./settings/CandidatesCommonSettings.tsx"), "CandidatesCommonSettings"),
          keywords: keywords.formatName,
        },
        {
          id: "candidates-notifications",
          title: "candidates:settings.tab.notifications",
          permissions: ["settings.notifications.write", readPermission],
          component: lazyNamed(() => import("./settings/CandidatesNotificationsSettings.tsx"), "CandidatesNotificationsSettings"),
          keywords: keywords.discord,
        },
      ],
    },
  ],
  dashboard: {
    widgets: {
      candidatesAnalytics: {
        name: "candidates:widgets.analytics.name",
        texts: "candidates:widgets.analytics",
        type: "diagram",
        path: "/candidates/widget",
        filters: () => import("./widgets/analyticsFilters.tsx"),
      },
      candidatesCount: {
        name: "candidates:widgets.count.name",
        descriptionKey: "candidates:widgets.count.about",
        type: "custom",
        permissions: [readPermission],
        path: "/candidates/widget",
        // Both widgets use the same `path`, so the path alone does not tell them apart; their keys
        // in `widgets` do.
        filters: () => import("./widgets/countFilters.ts"),
      },
    },
  },
};
