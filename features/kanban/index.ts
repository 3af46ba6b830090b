/*
 * Registers the kanban feature: its texts, its routes, a menu entry under recruiting, and the
 * permission listed in the roles settings.
 */
import { BoardFilled, BoardRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";
import { kanbanRoutes } from "./routes.tsx";

/**
 * The routes spell out the same string in a list of their own, so a change here must be made there
 * too.
 */
const permission = "kanban.module";

export default feature({
  key: "kanban",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: kanbanRoutes,
  menu: {
    recruiting: [
      {
        path: "/kanban",
        title: "kanban:navMenu.kanban",
        icon: BoardRegular,
        activeIcon: BoardFilled,
        ordering: 20,
        permissions: [permission],
        modules: ["recruiting"],
      },
    ],
  },
  modules: {
    roles: {
      permissions: [
        {
          title: "kanban:rolesBlock.title",
          list: [permissionEntry("kanban", permission, ["candidates.information.main.read", "vacancies.module.read", "steps.module.read"])],
        },
      ],
    },
  },
});
