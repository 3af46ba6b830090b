/*
 * After a minified build is written, puts a Brotli copy with the added ending .br next to each
 * script and style sheet of the bundle.
 */
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";
import type { Plugin } from "vite";

/** Compresses files with the highest level, which would be too slow for each request. */
export const compressFiles: Plugin = {
  name: "compress-files",
  // An unset `minify` also passes, because only an explicit false turns this off.
  apply: ({ build }, { command }) => command === "build" && build?.minify !== false,
  async writeBundle({ dir = "" }, bundle) {
    const compress = promisify(brotliCompress);
    const files = Object.keys(bundle).filter((name) => /\.(js|css)$/.test(name));
    await Promise.all(
      files.map(async (name) => {
        const file = join(dir, name);
        await writeFile(`${file}.br`, await compress(await readFile(file)));
      }),
    );
  },
};
