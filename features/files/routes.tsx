/*
 * Describes the pages under "files" for the router: which element each path shows, which
 * permissions it lists and what it loads ahead. The parent route renders the module's frame in a
 * section, and the children supply the page inside it. Page code and prefetching code sit behind
 * dynamic imports, so registering the routes loads neither. Most sections share one manager
 * element, and those that can show a file over their list also share the child route for it.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PageVisit, RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

/**
 * Shared by the frame, the manager and the trash page, so going from one to another needs no
 * further download of page code.
 */
const load = () => import("./manager/pages.ts");
const FilesModule = lazyNamed(load, "FilesModule");
const FilesManagerPage = lazyNamed(load, "FilesManagerPage");
const FilesTrashPage = lazyNamed(load, "FilesTrashPage");
/**
 * Has a loader of its own, so the other pages do not request the code of the storage page through
 * `load`.
 */
const FilesStoragePage = lazyNamed(() => import("./manager/FilesStoragePage.tsx"), "FilesStoragePage");

/**
 * One element serves several routes. It gets no props, so the page cannot learn from them which
 * section it shows and has to take that from elsewhere, such as the URL.
 */
const manager = <FilesManagerPage />;
/**
 * The parent route and several children refer to this same array, so changing its content changes
 * them all. The "new" route lists the write permission instead.
 */
const read: Permission[] = ["files.module.read"];

/**
 * The import is inside the function, so the prefetching code is first requested when a route with
 * `prefetch` is visited or prepared. Later calls get the module that is already loaded. A failed
 * import or prefetch rejects the returned promise, which leaves the handling to the caller.
 */
const prefetch = async (visit: PageVisit) => (await import("./manager/prefetchFiles.ts")).prefetchFiles(visit);

/** A file opens in the viewer over its folder, so its route has no element. */
const file: RouteDescriptor[] = [{ path: ":id" }];

/**
 * Fixed segments have to win over the parameter: "files/trash" also fits the pattern ":id", but
 * must open the trash and not a file called "trash". With the child route, "files/trash/12" is the
 * trash with file 12, "files/folders/5/12" is folder 5 with file 12, and "files/12" reaches the
 * last route, which knows the file but not its folder. A new section with a fixed name therefore
 * takes that name away from the ids.
 */
export const filesRoutes: RouteDescriptor[] = [
  {
    path: "files",
    permissions: read,
    element: (
      <Section>
        <FilesModule />
      </Section>
    ),
    children: [
      { index: true, prefetch, element: manager },
      { path: "new", prefetch, element: manager, permissions: ["files.module.write"] },
      { path: "storage", element: <FilesStoragePage />, permissions: read },
      { path: "personal", prefetch, element: manager, permissions: read, children: file },
      { path: "trash", prefetch, element: <FilesTrashPage />, permissions: read, children: file },
      { path: "home", prefetch, element: manager, permissions: read, children: file },
      { path: "folders/:folderId", prefetch, element: manager, children: file },
      // a file without its location, which opens over the section "home" or "personal"
      { path: ":id", prefetch, element: manager },
    ],
  },
];
