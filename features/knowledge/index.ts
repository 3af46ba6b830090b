/*
 * Registers the knowledge feature: its routes, its menu entry, a worker and the permissions listed
 * for roles. The texts and the worker are imported dynamically, so they load apart from this
 * descriptor.
 */
import { BookOpenFilled, BookOpenRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";
import { knowledgeRoutes } from "./routes.tsx";

/**
 * The base permission: the menu entry and the worker require it, and the other entries in the
 * roles list name it among their related permissions.
 */
const publicRead = "knowledge.module.public.read";
const privateRead = "knowledge.module.private.read";
const create = "knowledge.module.create";

export default feature({
  key: "knowledge",
  // The language code is the file name, so `en` loads `./texts/en.ts`. A new language needs a file
  // of that name with a default export.
  texts: (language) => import(`./texts/${language}.ts`),
  routes: knowledgeRoutes,
  menu: {
    modules: [
      {
        path: "/knowledge",
        title: "knowledge:navMenu.knowledge",
        icon: BookOpenRegular,
        activeIcon: BookOpenFilled,
        ordering: 20,
        permissions: [publicRead],
        create: "/knowledge/new",
        createPermissions: [create],
        // only for companies that use this module
        modules: ["hr"],
      },
    ],
  },
  workers: [
    {
      id: "knowledge",
      worker: loadNamedExport(() => import("./useKnowledgeWorker.ts"), "useKnowledgeWorker"),
      permissions: [publicRead],
    },
  ],
  modules: {
    roles: {
      permissions: [
        {
          title: "knowledge:rolesBlock.title",
          list: [
            permissionEntry("knowledge", publicRead, ["users.module.read", "users.information.general.other.read"]),
            permissionEntry("knowledge", create, [publicRead]),
            permissionEntry("knowledge", privateRead, [publicRead]),
            permissionEntry("knowledge", "knowledge.module.fullAccess", [publicRead, privateRead, create]),
          ],
        },
      ],
    },
  },
});
