import type { Permission } from "#common/permissions/index.ts";
import { feature, type PermissionEntry } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { DocumentFiles } from "./DocumentFiles.tsx";
import { filesRoutes } from "./routes.tsx";
import { directories } from "./manager/directories.ts";
import { files } from "./store.ts";

const right = (key: Permission, dependencies?: Permission[]): PermissionEntry => ({
  type: "permissions",
  key,
  title: `files:rolesBlock.primary.${key}`,
  description: `files:rolesBlock.secondary.${key}`,
  dependencies,
});

export default feature({
  key: "files",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [files, directories],
  routes: filesRoutes,
  workers: [{ id: "files", worker: loadNamedExport(() => import("./useFilesWorker.ts"), "useFilesWorker") }],
  layout: { providers: [DocumentFiles] },
  modules: {
    roles: {
      permissions: [
        {
          title: "files:rolesBlock.title",
          list: [
            right("files.module.read"),
            right("files.information.other.download", ["files.module.read"]),
            right("files.module.write", ["files.module.read"]),
          ],
        },
      ],
    },
  },
});
