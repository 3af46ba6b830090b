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
          `The client is not built into "${folder}", since that would delete other files there (${foreign.slice(0, 5).join(", ")}). ` +
            "Set CLIENT_DIR to an empty folder.",
        );
      // Read at the start, because later changes may be missing in the build.
      sourceHash = hashSources();
    },
    // Runs before any file is written. Empties the folder, into which the public files are copied next.
    buildEnd(failure) {
      if (failure) return;
      const publicEntries = publicFolder ? readdirSync(publicFolder) : [];
      startBuild(folder, ["assets", "index.html", "licenses", "service-worker.js", ...publicEntries]);
    },
    writeBundle: { order: "post", sequential: true, handler: () => endBuild(folder, sourceHash) },
  };
}
