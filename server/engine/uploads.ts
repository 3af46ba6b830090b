import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync, statfsSync } from "node:fs";
import { readdir, rename, rm, stat, utimes } from "node:fs/promises";
import { randomUUID } from "node:crypto";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import type { Id } from "#common/api.ts";
import { day, hour } from "./clock.ts";
import type { Tenant } from "./tenants.ts";

/** A file as it was sent, with the type that the sender names. It goes after the answer unless somebody keeps it. */
export type Upload = { name: string; type: string; size: number; path: string };

/** So long there is time to put back the database that knows a file. */
const patience = 90 * day;

/** The contents of stored files, a folder for each company. What is known about them stands in the company's records. */
export class Contents {
  readonly #data: string | undefined;
  readonly #making = new Map<string, Promise<void>>();
  #folder: string | undefined;

  constructor(data: string | undefined) {
    this.#data = data;
    if (data) rmSync(join(data, "files", "incoming"), { recursive: true, force: true });
  }

  /** Where a file that is being sent can be written. */
  incoming(): string {
    return join(this.#folderOf("incoming"), randomUUID());
  }

  /** Whether the disk takes so many bytes. */
  hasRoomFor(size: number): boolean {
    const { bavail, bsize } = statfsSync(this.#folderOf("incoming"));
    return size <= bavail * bsize;
  }

  keep(tenant: Tenant, id: Id, { path }: Upload): void {
    renameSync(path, this.pathOf(tenant, id));
  }

  /** Only for ids that stand in the company's records, never for one that was sent. */
  pathOf(tenant: Tenant, id: Id): string {
    const path = join(this.#folderOf(tenant.id), id);
    const aside = join(this.#asideOf(tenant), id);
    // the records that know it have come back
    if (existsSync(aside)) renameSync(aside, path);
    return path;
  }

  /** Where another form of a file lies, which is made once and stays as long as the file does. */
  async copyOf(tenant: Tenant, id: Id, name: string, make: (from: string, to: string) => Promise<unknown>): Promise<string> {
    const path = join(this.#copiesOf(tenant), id, name);
    if (!existsSync(path)) {
      if (!this.#making.has(path)) this.#making.set(path, this.#makeCopy(this.pathOf(tenant, id), path, make));
      await this.#making.get(path)!.finally(() => this.#making.delete(path));
    }
    return path;
  }

  async #makeCopy(from: string, path: string, make: (from: string, to: string) => Promise<unknown>): Promise<void> {
    const made = this.incoming();
    try {
      await make(from, made);
      mkdirSync(dirname(path), { recursive: true, mode: 0o700 });
      await rename(made, path);
    } finally {
      await rm(made, { force: true });
    }
  }

  async remove(tenant: Tenant, id: Id): Promise<void> {
    await rm(this.pathOf(tenant, id), { force: true });
    await rm(join(this.#copiesOf(tenant), id), { recursive: true, force: true });
  }

  /**
   * Puts aside what no record knows, and deletes it much later: it may belong to records that come back with a newer
   * database. A file that came just now may get its record yet.
   */
  async clean(tenant: Tenant, known: ReadonlySet<Id>, now: Date): Promise<void> {
    const [contents, copies, aside] = [this.#folderOf(tenant.id), this.#copiesOf(tenant), this.#asideOf(tenant)];
    const unknownIn = async (folder: string, age: number) => {
      const found: Id[] = [];
      for (const id of await readdir(folder))
        if (!known.has(id) && now.getTime() - (await stat(join(folder, id))).mtimeMs > age) found.push(id);
      return found;
    };
    for (const id of await readdir(aside)) if (known.has(id)) this.pathOf(tenant, id);
    for (const id of await unknownIn(aside, patience)) await rm(join(aside, id), { recursive: true, force: true });
    for (const id of await unknownIn(copies, hour)) await rm(join(copies, id), { recursive: true, force: true });
    for (const id of await unknownIn(contents, hour)) {
      await utimes(join(contents, id), now, now);
      await rename(join(contents, id), join(aside, id));
    }
  }

  close(): void {
    if (!this.#data && this.#folder) rmSync(this.#folder, { recursive: true, force: true });
  }

  #copiesOf = (tenant: Tenant) => this.#folderOf(`${tenant.id}.copies`);
  #asideOf = (tenant: Tenant) => this.#folderOf(`${tenant.id}.unknown`);

  /** Without a data folder, files are as short-lived as the records in memory. */
  #folderOf(name: string): string {
    this.#folder ??= this.#data ? join(this.#data, "files") : mkdtempSync(join(tmpdir(), "vorkan-files-"));
    const folder = join(this.#folder, name);
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    return folder;
  }
}
