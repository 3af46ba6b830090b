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
  const people = demo.resultOf(fillUsers);
  const folders = new Map<string, Id>();
  const adminId = people.get("admin")!.id;

  /** Returns a folder by path, and creates missing ones. */
  function folderOf(location: FileLocation, createdById: Id, names: string[]): Id | null {
    if (names.length === 0) return null;
    const path = [createdById, location, ...names].join("/");
    const existing = folders.get(path);
    if (existing) return existing;
    const parentId = folderOf(location, createdById, names.slice(0, -1));
    const id = store.insert(fileDirectory, { name: names.at(-1)!, location, parentId, createdById });
    folders.set(path, id);
    return id;
  }
  function addFile({ id, record }: DemoFile, index: number, values: object): void {
    const changedAt = demo.ago((index * 7) % 200);
    store.insert(file, { id, ...record, createdById: adminId, createdAt: changedAt, updatedAt: changedAt, ...values });
  }

  /** Ids of documents by employee. */
  const papers = new Map<Id, Id[]>();
  for (const [index, demoFile] of demo.files.entries()) {
    const [section, ...names] = demoFile.folders;
    // Avatars are files with the name of a person; other files are in a folder with that name.
    const person = people.get(section === "faces" ? demoFile.record.name : (names[0] ?? ""))?.id;
    if (section === "home") addFile(demoFile, index, { assignment: "direct", directoryId: folderOf("home", adminId, names) });
    // Files are deleted after 30 days in the trash, the oldest of these tomorrow.
    if (section === "trash") addFile(demoFile, index, { assignment: "direct", trashedAt: demo.ago(29 - (index % 4) * 7) });
    if (!person) continue;
    if (section === "personal") {
      const directoryId = folderOf("personal", person, names.slice(1));
      addFile(demoFile, index, { assignment: "direct", location: "personal", directoryId, createdById: person });
    }
    if (section === "papers") {
      addFile(demoFile, index, { assignment: "file" });
      papers.set(person, [...(papers.get(person) ?? []), demoFile.id]);
    }
    // The existing owner keeps their avatar.
    if (section === "faces" && person !== owner?.id) {
      addFile(demoFile, index, { assignment: "avatar", createdById: person });
      store.update(user, person, { avatar: demoFile.id });
    }
  }
  for (const [person, files] of papers)
    writeChange(store, store.kinds.fullRecord(user), { values: {}, links: { files }, rows: {} }, person);
}
