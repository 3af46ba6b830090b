import { readdirSync } from "node:fs";
import { resolve } from "node:path";
import type { Plugin } from "vite";
import { startBuild, endBuild, findForeignEntries, hashSources } from "../clientBuild.ts";

/** Restricts the build to a folder that contains nothing else, and records its sources there. */
export function ownFolder(): Plugin {
  let folder = "";
  let publicFolder = "";
  let sourceHash = "";
  return {
    name: "own-folder",
    apply: "build",
    configResolved({ root, build, publicDir }) {
      folder = resolve(root, build.outDir);
      publicFolder = publicDir;
    },
    buildStart() {
      const foreign = findForeignEntries(folder);
      if (foreign.length > 0)
        this.error(
          `The client is not built into "${folder}", since that would delete what else is there (${foreign.slice(0, 5).join(", ")}). ` +
            "Name an empty folder in CLIENT_DIR.",
        );
      // Read at the start, because later changes may be missing in the build.
      sourceHash = hashSources();
    },
    // Runs before public files are copied.
    buildEnd(failure) {
      if (failure) return;
      const publicEntries = publicFolder ? readdirSync(publicFolder) : [];
      startBuild(folder, ["assets", "index.html", "licenses", "service-worker.js", ...publicEntries]);
    },
    writeBundle: { order: "post", sequential: true, handler: () => endBuild(folder, sourceHash) },
  };
}
