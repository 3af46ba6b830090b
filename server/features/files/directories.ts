/*
 * Serves the folders that files are sorted into: listing, creating, showing, renaming and deleting
 * them. The folders resource adds a list condition and the reading of request bodies to
 * directoryKind, and the handlers pass it to the shared record functions. Folders form a tree
 * through parentId, which is followed upwards for breadcrumbs and downwards for deletion. Changes
 * are broadcast after they are stored.
 */
import type { Id } from "#common/api.ts";
import { file, fileDirectory } from "#common/records/file.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { load } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import { listResponse, recordResponse, changeResponse } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { create, save } from "../../engine/writing.ts";
import { systemFolders } from "./list.ts";
import { getAccessible, broadcastLists, directoryKind } from "./permissions.ts";

const path = "/files/directories";

const folders: Resource<typeof fileDirectory> = {
  ...directoryKind,
  restrict({ query }) {
    const parent = query.text("parent");
    const location = query.text("location");
    // System folders have no subfolders.
    if (parent && systemFolders.includes(parent)) return { sql: "false", values: [] };
    if (parent) return { sql: "parentId = ?", values: [parent] };
    // Without a parent, only top-level folders are listed. A missing or unknown location counts as
    // "home".
    return { sql: "parentId IS NULL AND location = ?", values: [location === "personal" ? "personal" : "home"] };
  },
  readBody({ name, location, parentId }, call, existing) {
    // An existing folder takes only a new name, so this cannot move it to another parent or
    // section.
    if (existing) return { name };
    // Creating a subfolder needs write access to its parent. An empty or missing parentId makes a
    // top-level folder.
    const parent = typeof parentId === "string" && parentId ? getAccessible(call, directoryKind, parentId, "write") : undefined;
    return { name, location: parent?.location ?? location, parentId: parent?.id ?? null, createdById: call.person.id };
  },
};

/** Returns a folder with its ancestors, from the root. */
function breadcrumbsOf(store: Store, id: Id | null): { id: Id; name: string }[] {
  // A null id or a folder that is not found ends the recursion with an empty list.
  const folder = id && store.get(fileDirectory, id);
  return folder ? [...breadcrumbsOf(store, folder.parentId), { id: folder.id, name: folder.name }] : [];
}

/** Deletes a folder with its subfolders, and moves all files in them to the trash. */
function deleteFolder(store: Store, id: Id, trashedAt: string): void {
  for (const child of store.find(fileDirectory, "parentId = ?", id)) deleteFolder(store, child.id, trashedAt);
  // Files already in the trash are left out, so they keep their earlier trashedAt.
  for (const content of store.find(file, "directoryId = ? AND trashedAt IS NULL", id)) store.update(file, content.id, { trashedAt });
  store.remove(fileDirectory, id);
}

function show(call: Call) {
  const { id } = getAccessible(call, directoryKind, call.params.id!, "read");
  return { ...recordResponse(call, folders, id), meta: { breadcrumbs: breadcrumbsOf(call.store, id) } };
}

function add(call: Call) {
  const id = create(call, folders);
  broadcastLists(call, directoryKind, load(call, directoryKind, [id]));
  return changeResponse(call, folders, id);
}

function rename(call: Call) {
  const folder = getAccessible(call, directoryKind, call.params.id!, "write");
  if (save(call, folders, { name: call.body.name }, folder).isChanged) broadcastLists(call, directoryKind, [folder]);
  return changeResponse(call, folders, folder.id);
}

function remove(call: Call) {
  const folder = getAccessible(call, directoryKind, call.params.id!, "write");
  // Built before the deletion, while the folder's record can still be read.
  const response = changeResponse(call, folders, folder.id);
  // The transaction keeps the tree whole if a step fails, and all files get the same time.
  call.store.transaction(() => deleteFolder(call.store, folder.id, call.now.toISOString()));
  broadcastLists(call, directoryKind, [folder]);
  return response;
}

export const directoryRoutes: Route[] = [
  userRoute("GET", path, (call) => listResponse(call, folders)),
  userRoute("POST", path, add),
  userRoute("GET", `${path}/:id`, show),
  userRoute("PATCH", `${path}/:id`, rename),
  userRoute("DELETE", `${path}/:id`, remove),
];
