// Builds what is packed, with the settings that were checked and no others.
import { join } from "node:path";
import { build } from "vite";
import { buildHost } from "../desktop/build.ts";
import { pageSettings, prefix } from "./settings.ts";

const { env } = process;
const settings = pageSettings(join(import.meta.dirname, ".."), env);
for (const [name, value] of Object.entries(settings)) if (name.startsWith(prefix)) env[name] = value;
// a developer's would pack libraries with all that they check
env.NODE_ENV = "production";
// not where a service serves its own client from, which has other settings
await build({ envDir: false, logLevel: "warn", build: { outDir: "build/packed" } });
await buildHost();
