import type { Id } from "#common/api.ts";
import { file, fileDirectory } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import { fileFields, holdersOf, shownInTexts } from "../../engine/data/files.ts";
import { load } from "../../engine/data/load.ts";
import type { Stored } from "../../engine/data/table.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Job } from "../../engine/jobs.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { allowed, broadcastLists, anyFile } from "./permissions.ts";

const inText = {
  en: "A text shows this picture. Take it out there first",
  ua: "Це зображення є в тексті. Спершу приберіть його звідти",
  ru: "Это изображение есть в тексте. Сначала уберите его оттуда",
};

/** Returns the previous state of the files. */
function answerWith(call: Call, records: Stored[]) {
  const reply = new ResponseBuilder(call);
  reply.add(anyFile, records);
  return reply.envelope(records[0]!.id);
}

/** The records that contain files. Their pages list files that are not in the trash. */
const holdersOfAll = ({ store, person }: Call, ids: Id[]) =>
  new Map(ids.flatMap((id) => holdersOf(store, id, person, load)).map(({ kind, record }) => [record.id, kind as Resource]));

function announceHolders(call: Call, holders: ReturnType<typeof holdersOfAll>): void {
  for (const [id, kind] of holders) broadcastChange(call, kind, id);
}

/** The file keeps its folder and section, so that it can be restored. */
export function moveToTrash(call: Call) {
  const record = allowed(call, anyFile, call.params.id!, "write");
  if (!record.trashedAt) {
    call.store.update(file, record.id, { trashedAt: call.now.toISOString() });
    broadcastChange(call, anyFile, record.id);
    announceHolders(call, holdersOfAll(call, [record.id]));
  }
  return answerWith(call, [record]);
}

export function restore(call: Call) {
  const { store, person } = call;
  const record = allowed(call, anyFile, call.params.id!, "write");
  const isLoose = record.assignment !== "direct" && holdersOf(store, record.id, person, load).length === 0;
  // Files without a record are moved to the file manager, where they can be found.
  const place = isLoose && ({ assignment: "direct", location: person.can("files.module.write") ? "home" : "personal" } as const);
  store.update(file, record.id, { trashedAt: null, ...place });
  if (isLoose) broadcastLists(call, anyFile, [record]);
  else broadcastChange(call, anyFile, record.id);
  announceHolders(call, holdersOfAll(call, [record.id]));
  return answerWith(call, [record]);
}

/** Deletes files, or none if a permission is missing. */
export async function remove(call: Call) {
  const { service, tenant, store, body } = call;
  const ids = body.ids;
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalid({ ids: "list" });
  const records = [...new Set<Id>(ids)].map((id) => allowed(call, anyFile, id, "write"));
  const isShown = `id IN (SELECT value FROM json_each(?)) AND (${shownInTexts(store)})`;
  if (store.find(file, isShown, JSON.stringify(ids)).length > 0) throw forbidden(inText);
  const answer = answerWith(call, records);
  const listed = records.filter(({ trashedAt }) => !trashedAt);
  const holders = holdersOfAll(
    call,
    listed.map(({ id }) => id),
  );
  store.transaction(() => records.forEach(({ id }) => store.drop(file, id)));
  broadcastLists(call, anyFile, records);
  announceHolders(call, holders);
  for (const { id } of records) await service.contents.remove(tenant, id);
  return answer;
}

const patience = 30 * day;

/** Deletes old files in the trash, and moves files without a record there. */
export const clean: Job = {
  every: day,
  async runOutside({ service, tenant }) {
    const { store } = tenant;
    const now = service.clock.now();
    const before = (age: number) => new Date(now.getTime() - age).toISOString();
    store.transaction(() => {
      const isOver = `trashedAt <= ? AND NOT (${shownInTexts(store)})`;
      for (const { id } of store.find(file, isOver, before(patience))) store.remove(file, id);
      // Personal files of deleted users are inaccessible.
      const isNobodys = "location = 'personal' AND createdById IS NULL";
      for (const kind of [file, fileDirectory]) for (const { id } of store.find(kind, isNobodys)) store.remove(kind, id);
      const held = fileFields(store).map(({ all }) => `id NOT IN (${all})`);
      // Files in the file manager need no record.
      const isLoose = ["trashedAt IS NULL AND assignment <> 'direct' AND createdAt <= ?", ...held].join(" AND ");
      for (const { id } of store.find(file, isLoose, before(day))) store.update(file, id, { trashedAt: now.toISOString() });
    });
    // Contents are deleted later, because a restored database may refer to them.
    const known = new Set(store.all<{ id: Id }>("SELECT id FROM file").map(({ id }) => id));
    await service.contents.clean(tenant, known, now);
  },
};
