import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/** Settings pages of this feature. */
export const surveysModules: FeatureDescriptor["modules"] = {
  settings: [
    {
      id: "surveys",
      title: "surveys:settings.tab.surveys",
      ordering: 11,
      permissions: ["surveys.forms.read"],
      children: [
        {
          id: "surveys-notifications",
          title: "surveys:settings.tab.notifications",
          permissions: ["settings.notifications.write", "surveys.forms.read"],
          keywords: ["surveys:components.surveysSettings.form.fieldLabel.discordNotificationsFinishedSurvey"],
          component: lazyNamed(() => import("./settings/SurveysNotificationsSettings.tsx"), "SurveysNotificationsSettings"),
        },
      ],
    },
  ],
};
