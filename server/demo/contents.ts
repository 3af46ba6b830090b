import { randomUUID } from "node:crypto";
import { copyFile, readdir, stat } from "node:fs/promises";
import { extname, join, parse, relative, sep } from "node:path";
import type { Id } from "#common/api.ts";
import type { Service } from "../engine/service.ts";
import type { Tenant } from "../engine/tenants.ts";
import { pictureOf } from "../features/files/pictures.ts";

const sourceFolder = join(import.meta.dirname, "files");

/** File of the demo company, with its folder, metadata and the id of its stored content. */
export type DemoFile = {
  id: Id;
  /** Names of its folders, from the root. */
  folders: string[];
  record: { name: string; originalName: string; format: string; mimetype: string; size: number; width?: number; height?: number };
};

const types: Record<string, string> = {
  csv: "text/csv",
  docx: "application/vnd.openxmlformats-officedocument.wordprocessingml.document",
  html: "text/html",
  json: "application/json",
  mp4: "video/mp4",
  pdf: "application/pdf",
  txt: "text/plain",
  wav: "audio/wav",
  xlsx: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
  zip: "application/zip",
};

async function readMetadata(path: string): Promise<Omit<DemoFile, "id"> & { path: string }> {
  const { base, name } = parse(path);
  const format = extname(base).slice(1);
  const { size } = await stat(path);
  const picture = /^(jpg|png)$/.test(format) ? await pictureOf(path) : undefined;
  const folders = relative(sourceFolder, path).split(sep).slice(0, -1);
  return { path, folders, record: { name, originalName: base, format, mimetype: types[format]!, size, ...picture } };
}

async function readSource() {
  const entries = await readdir(sourceFolder, { recursive: true, withFileTypes: true });
  return Promise.all(entries.filter((entry) => entry.isFile()).map((entry) => readMetadata(join(entry.parentPath, entry.name))));
}
let sourceFiles: ReturnType<typeof readSource> | undefined;

/** Stores the contents of all demo files. The caller then creates their records; files without a record are deleted some time later. */
export async function storeContents({ fileStorage }: Service, tenant: Tenant): Promise<DemoFile[]> {
  const files = await (sourceFiles ??= readSource());
  return Promise.all(
    files.map(async ({ path, ...file }) => {
      const id = randomUUID();
      await copyFile(path, fileStorage.pathOf(tenant, id));
      return { id, ...file };
    }),
  );
}
