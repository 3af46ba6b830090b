import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";
import type { Plugin } from "vite";

/** Packs the files that people get as tightly as it goes, which would take too long while somebody waits for them. */
export const packed: Plugin = {
  name: "packed",
  apply: ({ build }, { command }) => command === "build" && build?.minify !== false,
  async writeBundle({ dir = "" }, bundle) {
    const pack = promisify(brotliCompress);
    const files = Object.keys(bundle).filter((name) => /\.(js|css)$/.test(name));
    await Promise.all(
      files.map(async (name) => {
        const file = join(dir, name);
        await writeFile(`${file}.br`, await pack(await readFile(file)));
      }),
    );
  },
};
