import { randomUUID } from "node:crypto";
import { open as openFile } from "node:fs/promises";
import { parse } from "node:path";
import { pipeline } from "node:stream/promises";
import { filesPermissions as keys } from "#common/permissions/files.ts";
import { file, fileAssignments, type FileAssignment } from "#common/records/file.ts";
import { open, signedIn, upload, type Call, type OpenCall } from "../engine/call.ts";
import { day, hour } from "../engine/clock.ts";
import type { Kind } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { Reply } from "../engine/data/reply.ts";
import type { Row } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import type { Person } from "../engine/person.ts";
import { existing } from "../engine/records.ts";
import { forbidden, invalid, notFound, Refusal } from "../engine/refusal.ts";
import type { Upload } from "../engine/uploads.ts";

const isOwn = (person: Person, { createdById }: Row) => createdById === person.id;
const mayDelete = (person: Person, record: Row) => isOwn(person, record) || person.may(keys.ModuleWrite);
/** Pictures in texts and of people are for everybody who signed in; what lies in the file manager is not. */
const mayRead = (person: Person, record: Row) => record.assignment !== "direct" || isOwn(person, record) || person.may(keys.ModuleRead);

export const fileKind: Kind = { record: file, read: mayRead, brings: ["createdBy"] };

/** The pictures that every browser draws and in which nothing can run, by their first bytes. */
const pictures = [
  { format: "jpg", mimetype: "image/jpeg", begins: /^\xff\xd8\xff/ },
  { format: "png", mimetype: "image/png", begins: /^\x89PNG\r\n/ },
  { format: "gif", mimetype: "image/gif", begins: /^GIF8[79]a/ },
  { format: "webp", mimetype: "image/webp", begins: /^RIFF.{4}WEBP/s },
];

const noPicture = {
  en: "Only pictures can be stored: JPEG, PNG, GIF or WebP",
  ua: "Можна зберігати лише зображення: JPEG, PNG, GIF або WebP",
  ru: "Можно хранить только изображения: JPEG, PNG, GIF или WebP",
};

/** What the sender says about a file does not count. */
async function pictureOf({ path }: Upload) {
  const handle = await openFile(path);
  try {
    const { buffer, bytesRead } = await handle.read(Buffer.alloc(12), 0, 12, 0);
    const start = buffer.toString("latin1", 0, bytesRead);
    const found = pictures.find(({ begins }) => begins.test(start));
    if (!found) throw invalid({ files: [{ message: noPicture }] });
    return found;
  } finally {
    await handle.close();
  }
}

async function receive({ service, tenant, store, person, query, uploads }: Call) {
  if (uploads.length === 0) throw invalid({ files: "required" });
  const asked = query.text("assignment") as FileAssignment;
  const assignment = fileAssignments.includes(asked) ? asked : "file";
  const found = await Promise.all(uploads.map(pictureOf));
  const ids: string[] = [];
  for (const [index, sent] of uploads.entries()) {
    const id = randomUUID();
    const { format, mimetype } = found[index]!;
    await service.contents.keep(tenant, id, sent);
    store.insert(file, { id, name: parse(sent.name).name, format, mimetype, size: sent.size, assignment, createdById: person.id });
    ids.push(id);
  }
  const reply = new Reply(store, person);
  reply.add(fileKind, load(store, fileKind, ids));
  return reply.envelope(ids);
}

/** Pictures are asked for by their address alone, which carries the reader's view token. */
async function show({ service, tenant, store, params, query, request, response }: OpenCall) {
  const reader = service.sessions.viewer(store, query.text("token") ?? "");
  if (!reader) throw new Refusal(401, "signIn");
  const found = store.get(file, params.id!);
  if (!found) throw notFound();
  if (!mayRead(reader, found)) throw forbidden();

  // a file never changes, but who may see it does: the browser keeps it and asks each time
  const version = `"${found.id}"`;
  response.setHeader("Cache-Control", "private, no-cache");
  response.setHeader("ETag", version);
  if (request.headers["if-none-match"] === version) return void response.writeHead(304).end();
  const content = await openFile(service.contents.pathOf(tenant, found.id));
  response.setHeader("Content-Type", found.mimetype);
  response.setHeader("Content-Length", found.size);
  response.setHeader("X-Content-Type-Options", "nosniff");
  response.setHeader("Content-Security-Policy", "default-src 'none'; sandbox");
  await pipeline(content.createReadStream(), response).catch((error: NodeJS.ErrnoException) => {
    // whoever scrolls on does not wait for the end
    if (error.code !== "ERR_STREAM_PREMATURE_CLOSE") throw error;
  });
  return undefined;
}

/** Deletes all files or, where the right to one of them is missing, none. */
async function remove(call: Call) {
  const { service, tenant, store, person, body } = call;
  const ids = body.ids;
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalid({ ids: "list" });
  const records = [...new Set<string>(ids)].map((id) => existing(call, fileKind, id));
  if (!records.every((record) => mayDelete(person, record))) throw forbidden();
  const reply = new Reply(store, person);
  reply.add(fileKind, records);
  store.transaction(() => records.forEach(({ id }) => store.remove(file, id)));
  for (const { id } of records) await service.contents.remove(tenant, id);
  return reply.envelope(records[0]!.id);
}

export const files: Feature = {
  kinds: [fileKind],
  routes: [upload("/files", receive), open("GET", "/files/view/:id", show), signedIn("DELETE", "/files", remove)],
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
