/*
 * Describes the posts tab of the settings, with one child tab for common options and one for
 * notifications. Each child has its own permissions next to the read permission of the parent, and
 * its component is loaded on demand.
 */
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/**
 * `PostsCommonSettings` builds its labels from the same prefix. The two must stay equal, or the
 * keywords would no longer name the texts of the switches.
 */
const labels = "posts:components.postsSettings.form.fieldLabel";

/** Adds posts to the settings. */
export const postsModules: FeatureDescriptor["modules"] = {
  settings: [
    {
      id: "posts",
      title: "posts:settings.tab.posts",
      ordering: 6,
      permissions: ["posts.module.read"],
      children: [
        {
          id: "posts-common",
          // the settings page loads the texts of all features that its tabs name
          title: "candidates:settings.tab.common",
          permissions: ["settings.modules.write", "posts.module.read"],
          keywords: [`${labels}.allowComments`, `${labels}.allowReactions`],
          component: lazyNamed(() => import("./settings/PostsCommonSettings.tsx"), "PostsCommonSettings"),
        },
        {
          id: "posts-notifications",
          title: "posts:settings.tab.notifications",
          permissions: ["settings.notifications.write", "posts.module.read"],
          keywords: [`${labels}.discordNotificationsCreatePost`],
          component: lazyNamed(() => import("./settings/PostsNotificationsSettings.tsx"), "PostsNotificationsSettings"),
        },
      ],
    },
  ],
};
