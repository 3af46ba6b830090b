import { fileUsers, userFiles } from "#common/records/added/files.ts";
import { open, signedIn, upload, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { answerOne } from "../engine/records.ts";
import { broadcastChange, save } from "../engine/writing.ts";
import { directoryRoutes } from "./files/directories.ts";
import { download, permit } from "./files/download.ts";
import { answerFiles } from "./files/list.ts";
import { receive } from "./files/receive.ts";
import { allowed, anyFile, directoryKind, fileKind } from "./files/permissions.ts";
import { show } from "./files/show.ts";
import { statistics } from "./files/statistics.ts";
import { clean, moveToTrash, remove, restore } from "./files/trash.ts";

const answerFile = (call: Call) => answerOne(call, anyFile, allowed(call, anyFile, call.params.id!, "read").id);

function rename(call: Call) {
  const record = allowed(call, anyFile, call.params.id!, "write");
  if (save(call, anyFile, { name: call.body.name }, record).isChanged) broadcastChange(call, anyFile, record.id);
  return answerOne(call, anyFile, record.id);
}

export const files: Feature = {
  kinds: [fileKind, directoryKind],
  extensions: [{ adds: userFiles }, { adds: fileUsers }],
  routes: [
    ...directoryRoutes,
    signedIn("GET", "/files", answerFiles),
    signedIn("GET", "/files/statistics", statistics),
    signedIn("GET", "/files/:id", answerFile),
    upload("/files", receive),
    signedIn("PATCH", "/files/:id", rename),
    signedIn("PATCH", "/files/:id/trash", moveToTrash),
    signedIn("PATCH", "/files/:id/restore", restore),
    signedIn("DELETE", "/files", remove),
    open("GET", "/files/view/:id", show),
    signedIn("POST", "/files/download/:id", permit),
    open("GET", "/files/download/:id", download),
  ],
  jobs: { "files.clean": clean },
};
