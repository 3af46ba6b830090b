// Builds the gallery in a separate process, to leave the test runner responsive.
import { build } from "vite";

await build({
  logLevel: "error",
  build: { outDir: process.argv[2], emptyOutDir: true, minify: false, rolldownOptions: { input: "kit/gallery/index.html" } },
});
