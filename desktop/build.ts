// Builds the window's host beside the client, as plain JavaScript. Its bridge runs where only the older form of modules is known.
import { build } from "vite";

export async function buildHost() {
  for (const [entry, format, extension] of [
    ["host", "es", "js"],
    ["bridge", "cjs", "cjs"],
  ] as const)
    await build({
      configFile: false,
      envDir: false,
      publicDir: false,
      logLevel: "warn",
      build: {
        outDir: "build/desktop",
        emptyOutDir: false,
        minify: false,
        target: "node24",
        lib: { entry: `desktop/${entry}.ts`, formats: [format], fileName: () => `${entry}.${extension}` },
        rolldownOptions: { external: ["electron", /^node:/] },
      },
    });
}

if (import.meta.main) await buildHost();
