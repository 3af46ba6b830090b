import type { Id } from "#common/api.ts";
import { file } from "#common/records/file.ts";
import { open, signedIn, upload, type Call } from "../engine/call.ts";
import { day, hour } from "../engine/clock.ts";
import { Reply } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { invalid } from "../engine/refusal.ts";
import { download, permit } from "./files/download.ts";
import { receive } from "./files/receive.ts";
import { allowed, anyFile, directoryKind, fileKind } from "./files/rights.ts";
import { show } from "./files/show.ts";

/** Deletes all files or, where the right to one of them is missing, none. */
async function remove(call: Call) {
  const { service, tenant, store, body } = call;
  const ids = body.ids;
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalid({ ids: "list" });
  const records = [...new Set<Id>(ids)].map((id) => allowed(call, anyFile, id, "write"));
  const reply = new Reply(call);
  reply.add(anyFile, records);
  store.transaction(() => records.forEach(({ id }) => store.remove(file, id)));
  for (const { id } of records) await service.contents.remove(tenant, id);
  return reply.envelope(records[0]!.id);
}

export const files: Feature = {
  kinds: [fileKind, directoryKind],
  routes: [
    upload("/files", receive),
    open("GET", "/files/view/:id", show),
    signedIn("POST", "/files/download/:id", permit),
    open("GET", "/files/download/:id", download),
    signedIn("DELETE", "/files", remove),
  ],
  jobs: {
    // a company's records can go all at once, and their files with them
    "files.clean": {
      first: (now) => now,
      run: async ({ service, tenant, dueAt }) => {
        const known = new Set(tenant.store.all<{ id: string }>("SELECT id FROM file").map(({ id }) => id));
        await service.contents.clean(tenant, known, new Date(service.clock.now().getTime() - hour));
        return new Date(dueAt.getTime() + day);
      },
    },
  },
};
