import { randomUUID } from "node:crypto";
import { parse } from "node:path";
import type { Id } from "#common/api.ts";
import { file, fileAssignments, type FileAssignment } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { isOpen } from "../../engine/data/kind.ts";
import { load, loadVisible } from "../../engine/data/load.ts";
import { Reply } from "../../engine/data/reply.ts";
import { announce } from "../../engine/records.ts";
import { forbidden, invalid, notFound } from "../../engine/refusal.ts";
import type { Upload } from "../../engine/uploads.ts";
import { pluralOf } from "./holders.ts";
import { pictureOf } from "./pictures.ts";
import { allowed, anyFile, directoryKind } from "./rights.ts";

const noPicture = {
  en: "Only pictures can be stored here: JPEG, PNG, GIF or WebP",
  ua: "Тут можна зберігати лише зображення: JPEG, PNG, GIF або WebP",
  ru: "Здесь можно хранить только изображения: JPEG, PNG, GIF или WebP",
};

const unknownType = "application/octet-stream";

/** Of other files than pictures, name and sender say what they are. */
async function describe({ name, type, path }: Upload) {
  const picture = await pictureOf(path);
  const mimetype = /^[\w.+-]+\/[\w.+-]+$/.test(type) ? type.toLowerCase() : unknownType;
  return { picture, mimetype, format: parse(name).ext.slice(1).toLowerCase(), ...picture };
}

/** Where the file is to lie, if the sender may put it there. */
function placeFor(call: Call) {
  const { query, person } = call;
  const asked = query.text("assignment") as FileAssignment;
  const assignment = fileAssignments.includes(asked) ? asked : "file";
  if (assignment === "direct" && !person.may("files.module.write")) throw forbidden();
  checkOwner(call);
  const directoryId = query.text("directoryId") || null;
  const folder = directoryId ? allowed(call, directoryKind, directoryId, "write") : undefined;
  const location = (folder?.location ?? query.text("location")) === "personal" ? "personal" : "home";
  return { assignment, directoryId, location } as const;
}

/** Nothing is attached before the record itself is saved, but what is meant for it must not begin with a foreign one. */
function checkOwner(call: Call): void {
  const { store, person, query } = call;
  const [type, id] = [query.text("entityType"), query.text("entityId")];
  const kind = id && [...store.kinds.values()].find(({ record }) => pluralOf(record.kind) === type);
  if (!kind) return;
  const [record] = loadVisible(call, kind, [id]);
  if (!record) throw notFound();
  if (!isOpen(kind, record, person, store)) throw forbidden();
}

export async function receive(call: Call) {
  const { service, tenant, store, person, query, uploads } = call;
  if (uploads.length === 0) throw invalid({ files: "required" });
  const place = placeFor(call);
  const found = await Promise.all(uploads.map(describe));
  const isForPictures = query.text("mimeType") === "image" || place.assignment === "avatar" || place.assignment === "poster";
  if (isForPictures && !found.every(({ picture }) => picture)) throw invalid({ files: [{ message: noPicture }] });
  const ids: Id[] = [];
  for (const [index, sent] of uploads.entries()) {
    const id = randomUUID();
    const { picture: _, ...described } = found[index]!;
    // a record must never stand without its content
    await service.contents.keep(tenant, id, sent);
    const { name, size } = sent;
    store.insert(file, { id, name: parse(name).name, originalName: name, size, ...described, ...place, createdById: person.id });
    announce(call, anyFile, id);
    ids.push(id);
  }
  const reply = new Reply(call);
  reply.add(anyFile, load(call, anyFile, ids));
  return reply.envelope(ids);
}
