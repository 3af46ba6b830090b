import { copyFileSync, existsSync, linkSync, mkdirSync, mkdtempSync, renameSync, rmSync, statfsSync } from "node:fs";
import { readdir, rename, rm, stat, utimes } from "node:fs/promises";
import { randomUUID } from "node:crypto";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import type { Id } from "#common/api.ts";
import { day, hour } from "./clock.ts";
import { HttpError } from "./httpError.ts";
import type { Tenant } from "./tenants.ts";

/** Uploaded file with the type given by the client. Deleted after the response unless it is stored. */
export type Upload = { name: string; type: string; size: number; path: string };

/** How long files without a record are kept, in milliseconds. A restored backup of the database may refer to them again. */
const retention = 90 * day;

/** Contents of stored files, in one folder per company. Metadata is in the company's records. */
export class FileStorage {
  readonly #data: string | undefined;
  readonly #pending = new Map<string, Promise<void>>();
  #folder: string | undefined;

  constructor(data: string | undefined) {
    this.#data = data;
    if (data) rmSync(join(data, "files", "incoming"), { recursive: true, force: true });
  }

  /** Returns the path for a new upload. */
  newUploadPath(): string {
    return join(this.#folderOf("incoming"), randomUUID());
  }

  /** Checks whether the disk has enough space. */
  hasSpaceFor(size: number): boolean {
    const { bavail, bsize } = statfsSync(this.#folderOf("incoming"));
    return size <= bavail * bsize;
  }

  store(tenant: Tenant, id: Id, { path }: Upload): void {
    renameSync(path, this.pathOf(tenant, id));
  }

  /** Returns the path of a stored file. Use only ids from the company's records, never from a request. */
  pathOf(tenant: Tenant, id: Id): string {
    const path = join(this.#folderOf(tenant.id), id);
    const unusedPath = join(this.#unusedFolderOf(tenant), id);
    // Moves an unused file back, because its record exists again.
    if (existsSync(unusedPath)) renameSync(unusedPath, path);
    return path;
  }

  /** Like `pathOf`, but throws if the content is missing, for example because only the database was restored from a backup. */
  existingPathOf(tenant: Tenant, id: Id): string {
    const path = this.pathOf(tenant, id);
    if (!existsSync(path)) throw new HttpError(404, "missingFile");
    return path;
  }

  /** Gives another file the same content. */
  copy(tenant: Tenant, id: Id, copyId: Id): void {
    const [from, to] = [this.existingPathOf(tenant, id), this.pathOf(tenant, copyId)];
    try {
      // Contents never change, so both files can share the space on the disk.
      linkSync(from, to);
    } catch {
      // Some file systems have no links.
      copyFileSync(from, to);
    }
  }

  /** Returns the path of a derived file, which is created once and deleted with the original. */
  async derivedFile(tenant: Tenant, id: Id, name: string, create: (from: string, to: string) => Promise<unknown>): Promise<string> {
    const path = join(this.#derivedFolderOf(tenant), id, name);
    if (!existsSync(path)) {
      if (!this.#pending.has(path)) this.#pending.set(path, this.#createDerived(this.pathOf(tenant, id), path, create));
      await this.#pending.get(path)!.finally(() => this.#pending.delete(path));
    }
    return path;
  }

  async #createDerived(from: string, path: string, create: (from: string, to: string) => Promise<unknown>): Promise<void> {
    const temporary = this.newUploadPath();
    try {
      await create(from, temporary);
      mkdirSync(dirname(path), { recursive: true, mode: 0o700 });
      await rename(temporary, path);
    } finally {
      await rm(temporary, { force: true });
    }
  }

  async remove(tenant: Tenant, id: Id): Promise<void> {
    await rm(this.pathOf(tenant, id), { force: true });
    await rm(join(this.#derivedFolderOf(tenant), id), { recursive: true, force: true });
  }

  /**
   * Moves files without a record to a separate folder, and deletes them after the retention time. Recent files are skipped, since their
   * record may follow.
   */
  async clean(tenant: Tenant, existingIds: ReadonlySet<Id>, now: Date): Promise<void> {
    const [contentFolder, derivedFolder, unusedFolder] = [
      this.#folderOf(tenant.id),
      this.#derivedFolderOf(tenant),
      this.#unusedFolderOf(tenant),
    ];
    const findUnknown = async (folder: string, age: number) => {
      const found: Id[] = [];
      for (const id of await readdir(folder))
        if (!existingIds.has(id) && now.getTime() - (await stat(join(folder, id))).mtimeMs > age) found.push(id);
      return found;
    };
    // `pathOf` moves a file back that is used again.
    for (const id of await readdir(unusedFolder)) if (existingIds.has(id)) this.pathOf(tenant, id);
    for (const id of await findUnknown(unusedFolder, retention)) await rm(join(unusedFolder, id), { recursive: true, force: true });
    for (const id of await findUnknown(derivedFolder, hour)) await rm(join(derivedFolder, id), { recursive: true, force: true });
    for (const id of await findUnknown(contentFolder, hour)) {
      // The retention time starts now.
      await utimes(join(contentFolder, id), now, now);
      await rename(join(contentFolder, id), join(unusedFolder, id));
    }
  }

  close(): void {
    if (!this.#data && this.#folder) rmSync(this.#folder, { recursive: true, force: true });
  }

  #derivedFolderOf = (tenant: Tenant) => this.#folderOf(`${tenant.id}.copies`);
  #unusedFolderOf = (tenant: Tenant) => this.#folderOf(`${tenant.id}.unknown`);

  /** Without a data folder, files are temporary. */
  #folderOf(name: string): string {
    this.#folder ??= this.#data ? join(this.#data, "files") : mkdtempSync(join(tmpdir(), "vorkan-files-"));
    const folder = join(this.#folder, name);
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    return folder;
  }
}
