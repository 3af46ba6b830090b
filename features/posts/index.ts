import { NewsFilled, NewsRegular } from "@fluentui/react-icons";
import { loadNamedExport } from "#core/lazy.ts";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { reactionsToPosts } from "./joins.ts";
import { postsModules } from "./modules.ts";
import { names } from "./names.ts";
import { formRoutes } from "./routes.tsx";

const section = sectionFeature({
  ...names,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).posts,
  list: async () => (await import("./PostsListPage.tsx")).PostsListPage,
  routes: formRoutes,
});

export default withSections(
  {
    key: names.key,
    adds: [{ kind: "post", joins: reactionsToPosts, requestRelations: [] }],
    menu: { core: [menuEntry(names, { icon: NewsRegular, activeIcon: NewsFilled, ordering: 20 })] },
    // updates the numbers of reactions and comments
    workers: [{ id: "posts.walls", worker: loadNamedExport(() => import("./useWallWorker.ts"), "useWallWorker") }],
    modules: postsModules,
  },
  // removes the permission for the news wall from the section's workers, since members of a group can read the group's wall without it
  { ...section, workers: section.workers?.map(({ id, worker }) => ({ id, worker })) },
);
