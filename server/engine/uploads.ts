import { existsSync, mkdirSync, mkdtempSync, rmSync } from "node:fs";
import { readdir, rename, rm, stat } from "node:fs/promises";
import { randomUUID } from "node:crypto";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import type { Id } from "#common/api.ts";
import type { Tenant } from "./tenants.ts";

/** A file as it was sent, with the type that the sender names. It goes after the answer unless somebody keeps it. */
export type Upload = { name: string; type: string; size: number; path: string };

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

  async keep(tenant: Tenant, id: Id, { path }: Upload): Promise<void> {
    await rename(path, this.pathOf(tenant, id));
  }

  /** Only for ids that stand in the company's records, never for one that was sent. */
  pathOf(tenant: Tenant, id: Id): string {
    return join(this.#folderOf(tenant.id), id);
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

  /** Removes what no record knows any more. A file that came just now may get its record yet. */
  async clean(tenant: Tenant, known: ReadonlySet<Id>, before: Date): Promise<void> {
    for (const folder of [this.#folderOf(tenant.id), this.#copiesOf(tenant)])
      for (const id of await readdir(folder))
        if (!known.has(id) && (await stat(join(folder, id))).mtime < before) await rm(join(folder, id), { recursive: true, force: true });
  }

  close(): void {
    if (!this.#data && this.#folder) rmSync(this.#folder, { recursive: true, force: true });
  }

  #copiesOf = (tenant: Tenant) => this.#folderOf(`${tenant.id}.copies`);

  /** Without a data folder, files are as short-lived as the records in memory. */
  #folderOf(name: string): string {
    this.#folder ??= this.#data ? join(this.#data, "files") : mkdtempSync(join(tmpdir(), "vorkan-files-"));
    const folder = join(this.#folder, name);
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    return folder;
  }
}
