import { readdirSync } from "node:fs";
import { resolve } from "node:path";
import type { Plugin } from "vite";
import { startBuild, endBuild, foreignIn, readSources } from "../clientBuild.ts";

/** Lets the client be built only into a folder of its own, and notes there what it was made of. */
export function ownFolder(): Plugin {
  let folder = "";
  let publicFolder = "";
  let madeOf = "";
  return {
    name: "own-folder",
    apply: "build",
    configResolved({ root, build, publicDir }) {
      folder = resolve(root, build.outDir);
      publicFolder = publicDir;
    },
    buildStart() {
      const foreign = foreignIn(folder);
      if (foreign.length > 0)
        this.error(
          `The client is not built into "${folder}", since that would delete what else is there (${foreign.slice(0, 5).join(", ")}). ` +
            "Name an empty folder in CLIENT_DIR.",
        );
      // what changes during the build may be missing in it
      madeOf = readSources();
    },
    // the public files are copied right after it
    buildEnd(failure) {
      if (failure) return;
      const publicEntries = publicFolder ? readdirSync(publicFolder) : [];
      startBuild(folder, ["assets", "index.html", "licenses", "service-worker.js", ...publicEntries]);
    },
    writeBundle: { order: "post", sequential: true, handler: () => endBuild(folder, madeOf) },
  };
}
