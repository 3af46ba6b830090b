import { mkdirSync, mkdtempSync, rmSync } from "node:fs";
import { readdir, rename, rm, stat } from "node:fs/promises";
import { randomUUID } from "node:crypto";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Id } from "#common/api.ts";
import type { Tenant } from "./tenants.ts";

/** A file as it was sent. It goes after the answer unless somebody keeps it. */
export type Upload = { name: string; size: number; path: string };

/** The contents of stored files, a folder for each company. What is known about them stands in the company's records. */
export class Contents {
  readonly #data: string | undefined;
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

  async remove(tenant: Tenant, id: Id): Promise<void> {
    await rm(this.pathOf(tenant, id), { force: true });
  }

  /** Removes what no record knows any more. A file that came just now may get its record yet. */
  async clean(tenant: Tenant, known: ReadonlySet<Id>, before: Date): Promise<void> {
    const folder = this.#folderOf(tenant.id);
    for (const id of await readdir(folder))
      if (!known.has(id) && (await stat(join(folder, id))).mtime < before) await rm(join(folder, id), { force: true });
  }

  close(): void {
    if (!this.#data && this.#folder) rmSync(this.#folder, { recursive: true, force: true });
  }

  /** Without a data folder, files are as short-lived as the records in memory. */
  #folderOf(name: string): string {
    this.#folder ??= this.#data ? join(this.#data, "files") : mkdtempSync(join(tmpdir(), "vorkan-files-"));
    const folder = join(this.#folder, name);
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    return folder;
  }
}
