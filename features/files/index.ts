/*
 * Declares to the app what the files feature contributes: record additions, texts, routes, a menu
 * entry, a background worker, a layout provider and the permissions that can be assigned to roles.
 * The texts and the worker are loaded by dynamic imports, while the routes and `DocumentFiles` are
 * imported directly.
 */
import { fileUsers, userFiles } from "#common/records/added/files.ts";
import { FolderOpenFilled, FolderOpenRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";
import { DocumentFiles } from "./DocumentFiles.tsx";
import { filesRoutes } from "./routes.tsx";

/**
 * The key is also the namespace in front of text keys such as "files:navMenu.files". The menu's
 * `match` accepts "/files" and "/files/home" in either case, but not "/filesystem".
 */
export default feature({
  key: "files",
  // Loads just the requested language, so each one needs a module of that name in `texts`.
  texts: (language) => import(`./texts/${language}.ts`),
  adds: [userFiles, fileUsers],
  people: { texts: ["files"] },
  routes: filesRoutes,
  menu: {
    modules: [
      {
        path: "/files/home",
        title: "files:navMenu.files",
        icon: FolderOpenRegular,
        activeIcon: FolderOpenFilled,
        ordering: 20,
        permissions: ["files.module.read"],
        create: "/files/new",
        createPermissions: ["files.module.write"],
        match: /^\/files(\/|$)/i,
      },
    ],
  },
  // shows messages about files and folders, and reloads files that were changed elsewhere
  workers: [{ id: "files", worker: loadNamedExport(() => import("./useFilesWorker.ts"), "useFilesWorker") }],
  // lets the editor upload, display and delete the pictures of documents
  layout: { providers: [DocumentFiles] },
  modules: {
    roles: {
      permissions: [
        {
          title: "files:rolesBlock.title",
          list: [
            permissionEntry("files", "files.module.read"),
            permissionEntry("files", "files.information.other.download", ["files.module.read"]),
            permissionEntry("files", "files.module.write", ["files.module.read"]),
          ],
        },
      ],
    },
  },
});
