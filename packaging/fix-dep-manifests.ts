// Repairs package manifests with an array instead of an object of dependencies, which the packager cannot parse.
import { readdirSync, readFileSync, writeFileSync, type Dirent } from "node:fs";
import { join } from "node:path";

const fields = ["dependencies", "devDependencies", "optionalDependencies", "peerDependencies"];

/** Repairs a manifest and returns whether it changed. */
function fix(file: string): boolean {
  let manifest: Record<string, unknown>;
  try {
    manifest = JSON.parse(readFileSync(file, "utf8"));
  } catch {
    // Unreadable files and invalid JSON are left as they are and count as unchanged.
    return false;
  }
  const lists = fields.filter((field) => Array.isArray(manifest?.[field]));
  // Returning before the write keeps intact manifests untouched, including their modification
  // time.
  if (lists.length === 0) return false;
  // Entries of the array are dropped, not converted.
  for (const field of lists) manifest[field] = {};
  writeFileSync(file, JSON.stringify(manifest, null, 2));
  console.log(`fixed ${file}`);
  return true;
}

/**
 * Descends into all subfolders, because packages can have their own node_modules. Symbolic links
 * are not followed, as isDirectory is false for them. A missing folder counts as 0.
 */
function fixBelow(folder: string): number {
  let entries: Dirent[];
  try {
    entries = readdirSync(folder, { withFileTypes: true });
  } catch {
    return 0;
  }
  let count = 0;
  for (const entry of entries) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) count += fixBelow(path);
    else if (entry.name === "package.json" && fix(path)) count += 1;
  }
  return count;
}

export function fixDepManifests(): number {
  const count = fixBelow(join(import.meta.dirname, "../node_modules"));
  console.log(`fix-dep-manifests: normalized ${count} manifest(s)`);
  return count;
}

// Importing the module repairs nothing; dist.ts calls the function itself.
if (import.meta.main) fixDepManifests();
