// Builds the client and the host of the desktop app, with the settings that `check-renderer-env.ts` validates.
import { join } from "node:path";
import { build } from "vite";
import { buildHost } from "../desktop/build.ts";
import { pageSettings, vitePrefix } from "./settings.ts";

const { env } = process;
const settings = pageSettings(join(import.meta.dirname, ".."), env);
for (const [name, value] of Object.entries(settings)) if (name.startsWith(vitePrefix)) env[name] = value;
// Excludes the libraries' development checks.
env.NODE_ENV = "production";
// A separate folder, because a running service may serve its own build with other settings.
await build({ envDir: false, logLevel: "warn", build: { outDir: "build/packed" } });
await buildHost();
