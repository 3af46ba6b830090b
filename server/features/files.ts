/*
 * Puts the endpoints for files and their directories into one feature, together with the kinds,
 * extensions and cleaning job that belong to it. Imported handlers do most of the work; reading
 * and renaming a single file are handled here. Both find the record through getAccessible first,
 * so nothing is returned or saved before access is checked.
 */
import { fileUsers, userFiles } from "#common/records/added/files.ts";
import { publicRoute, userRoute, uploadRoute, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { recordResponse } from "../engine/records.ts";
import { broadcastChange, save } from "../engine/writing.ts";
import { directoryRoutes } from "./files/directories.ts";
import { download, createDownloadToken } from "./files/download.ts";
import { filesResponse } from "./files/list.ts";
import { uploadFiles } from "./files/receive.ts";
import { getAccessible, fileKindWithTrash, directoryKind, fileKind } from "./files/permissions.ts";
import { show } from "./files/show.ts";
import { statistics } from "./files/statistics.ts";
import { clean, moveToTrash, remove, restore } from "./files/trash.ts";

const fileResponse = (call: Call) =>
  recordResponse(call, fileKindWithTrash, getAccessible(call, fileKindWithTrash, call.params.id!, "read").id);

function rename(call: Call) {
  const record = getAccessible(call, fileKindWithTrash, call.params.id!, "write");
  // When save reports no change, nobody is notified, but the caller still gets the record.
  if (save(call, fileKindWithTrash, { name: call.body.name }, record).isChanged) broadcastChange(call, fileKindWithTrash, record.id);
  return recordResponse(call, fileKindWithTrash, record.id);
}

/**
 * The download route is public because its token takes the place of a session: createDownloadToken
 * issues one to a signed-in user, and download accepts it once.
 */
export const files: Feature = {
  kinds: [fileKind, directoryKind],
  extensions: [{ extension: userFiles }, { extension: fileUsers }],
  routes: [
    ...directoryRoutes,
    userRoute("GET", "/files", filesResponse),
    userRoute("GET", "/files/statistics", statistics),
    userRoute("GET", "/files/:id", fileResponse),
    uploadRoute("/files", uploadFiles),
    userRoute("PATCH", "/files/:id", rename),
    userRoute("PATCH", "/files/:id/trash", moveToTrash),
    userRoute("PATCH", "/files/:id/restore", restore),
    userRoute("DELETE", "/files", remove),
    publicRoute("GET", "/files/view/:id", show),
    userRoute("POST", "/files/download/:id", createDownloadToken),
    publicRoute("GET", "/files/download/:id", download),
  ],
  jobs: { "files.clean": clean },
};
