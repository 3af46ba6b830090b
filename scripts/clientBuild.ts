// Metadata in the folder of a built client: its sources and its files.
import { createHash } from "node:crypto";
import { globSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { loadEnv } from "vite";

const metadataFile = ".build.json";

type Build = {
  /** Top-level files and folders. */
  entries: string[];
  /** Hash of the sources and settings; missing until the build is complete. */
  madeOf?: string;
  /** Sizes of all files. */
  files?: Record<string, number>;
};

const sources = [
  "{app,common,core,editor,features,kit,offline-worker,public,scripts}/**/*",
  "index.html",
  "package.json",
  "package-lock.json",
  "vite.config.ts",
];

/** Returns a hash of all sources and settings of the build. */
export function hashSources(): string {
  const { VITE_CACHE_DIR: _, ...settings } = loadEnv("production", ".", "VITE_");
  const hash = createHash("sha256").update(JSON.stringify(Object.entries(settings).toSorted()));
  const files = globSync(sources, { withFileTypes: true }).filter((entry) => entry.isFile() && !entry.name.includes(".test."));
  for (const file of files.map(({ parentPath, name }) => join(parentPath, name)).toSorted()) hash.update(file).update(readFileSync(file));
  return hash.digest("hex");
}

function readBuild(folder: string): Build | undefined {
  try {
    return JSON.parse(readFileSync(join(folder, metadataFile), "utf8"));
  } catch {
    return undefined;
  }
}
const writeBuild = (folder: string, build: Build) => writeFileSync(join(folder, metadataFile), JSON.stringify(build));

const listFolder = (folder: string) => {
  try {
    return readdirSync(folder);
  } catch {
    return [];
  }
};

/** Checks whether a folder contains a complete build of the current sources and settings. */
export function hasCurrentBuild(folder: string): boolean {
  const { madeOf, files = {} } = readBuild(folder) ?? {};
  const isUnchanged = ([name, size]: [string, number]) => statSync(join(folder, name), { throwIfNoEntry: false })?.size === size;
  return madeOf !== undefined && Object.entries(files).every(isUnchanged) && madeOf === hashSources();
}

const defaultFolder = resolve("build/client");

/** Returns files in the folder that no build has created, and that a new one would delete. */
export function findForeignEntries(folder: string): string[] {
  const builtEntries = readBuild(folder)?.entries;
  // Builds of earlier versions have no metadata, but are only in the default folder.
  if (!builtEntries) return folder === defaultFolder ? [] : listFolder(folder);
  return listFolder(folder).filter((name) => name !== metadataFile && !builtEntries.includes(name));
}

/** Empties the folder for a new build, and records its top-level entries, so that an interrupted build can be repeated. */
export function startBuild(folder: string, entries: string[]): void {
  mkdirSync(folder, { recursive: true });
  writeBuild(folder, { entries: [...listFolder(folder), ...entries] });
  for (const name of listFolder(folder)) if (name !== metadataFile) rmSync(join(folder, name), { recursive: true });
}

/** Records the created files and their sources, which completes the build. */
export function endBuild(folder: string, sourceHash: string): void {
  const names = globSync("**/*", { cwd: folder, withFileTypes: true }).flatMap((entry) =>
    entry.isFile() && entry.name !== metadataFile ? [join(entry.parentPath, entry.name)] : [],
  );
  const files = Object.fromEntries(names.map((file) => [file.slice(folder.length + 1), statSync(file).size]));
  writeBuild(folder, { entries: listFolder(folder), madeOf: sourceHash, files });
}
