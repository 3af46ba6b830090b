import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/** Permissions and settings tabs of tests. */
export const quizzesModules: FeatureDescriptor["modules"] = {
  roles: { permissions: [{ title: "quizzes:rolesBlock.title", load: async () => (await import("./grants.ts")).grants }] },
  settings: [
    {
      id: "quizzes",
      title: "quizzes:settings.tab.quizzes",
      ordering: 12,
      permissions: ["quizzes.tests.read"],
      children: [
        {
          id: "quizzes-notifications",
          title: "quizzes:settings.tab.notifications",
          permissions: ["settings.notifications.write", "quizzes.tests.read"],
          keywords: ["quizzes:components.quizzesSettings.form.fieldLabel.discordNotificationsFinishedQuiz"],
          component: lazyNamed(() => import("./settings/QuizzesNotificationsSettings.tsx"), "QuizzesNotificationsSettings"),
        },
      ],
    },
  ],
};
