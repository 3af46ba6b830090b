// Builds the desktop host as plain JavaScript. The preload script, `bridge`, must be a CommonJS module.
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
