// Builds the gallery into a folder, in a process of its own: the one that runs the tests has enough to do for them.
import { build } from "vite";

await build({
  logLevel: "error",
  build: { outDir: process.argv[2], emptyOutDir: true, minify: false, rolldownOptions: { input: "kit/gallery/index.html" } },
});
