import type { Id } from "#common/api.ts";
import { file, fileDirectory, type FileLocation } from "#common/records/file.ts";
import { user } from "#common/records/user.ts";
import type { DemoFile } from "../demo/contents.ts";
import type { Demo } from "../demo/demo.ts";
import { writeChange } from "../engine/data/change.ts";
import { fillUsers } from "./users.demo.ts";

/** Creates records for the files in `demo/files/`: folders, documents, avatars and trash. */
export function fillFiles(demo: Demo): void {
  const { store, owner } = demo;
  const people = demo.of(fillUsers);
  const folders = new Map<string, Id>();
  const keeper = people.get("admin")!.id;
  const daysAgo = (days: number) => new Date(demo.now.getTime() - days * 24 * 3600_000).toISOString();

  /** Returns a folder by path, and creates missing ones. */
  function folderOf(location: FileLocation, createdById: Id, names: string[]): Id | null {
    if (names.length === 0) return null;
    const path = [createdById, location, ...names].join("/");
    const known = folders.get(path);
    if (known) return known;
    const parentId = folderOf(location, createdById, names.slice(0, -1));
    const id = store.insert(fileDirectory, { name: names.at(-1)!, location, parentId, createdById });
    folders.set(path, id);
    return id;
  }
  function add({ id, record }: DemoFile, place: number, values: object): void {
    const changed = daysAgo((place * 7) % 200);
    store.insert(file, { id, ...record, createdById: keeper, createdAt: changed, updatedAt: changed, ...values });
  }

  const papers = new Map<Id, Id[]>();
  for (const [place, found] of demo.files.entries()) {
    const [section, ...names] = found.folders;
    // Avatars are named after their people.
    const person = people.get(section === "faces" ? found.record.name : (names[0] ?? ""))?.id;
    if (section === "home") add(found, place, { assignment: "direct", directoryId: folderOf("home", keeper, names) });
    // The first file in the trash will be deleted tomorrow.
    if (section === "trash") add(found, place, { assignment: "direct", trashedAt: daysAgo(29 - (place % 4) * 7) });
    if (!person) continue;
    if (section === "personal") {
      const directoryId = folderOf("personal", person, names.slice(1));
      add(found, place, { assignment: "direct", location: "personal", directoryId, createdById: person });
    }
    if (section === "papers") {
      add(found, place, { assignment: "file" });
      papers.set(person, [...(papers.get(person) ?? []), found.id]);
    }
    // The existing owner keeps their avatar.
    if (section === "faces" && person !== owner?.id) {
      add(found, place, { assignment: "avatar", createdById: person });
      store.update(user, person, { avatar: found.id });
    }
  }
  for (const [person, files] of papers) writeChange(store, store.kinds.declared(user), { values: {}, links: { files }, rows: {} }, person);
}
