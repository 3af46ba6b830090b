// Builds what is packed, with the settings that were checked and no others.
import { utimes } from "node:fs/promises";
import { join } from "node:path";
import { build } from "vite";
import { buildHost } from "../desktop/build.ts";
import { pageSettings, prefix } from "./settings.ts";

const { env } = process;
const settings = pageSettings(join(import.meta.dirname, ".."), env);
for (const [name, value] of Object.entries(settings)) if (name.startsWith(prefix)) env[name] = value;
delete env.CLIENT_DIR;
await build({ envDir: false, logLevel: "warn" });
await buildHost();
// whoever serves the client next builds it anew, with settings of their own
await utimes("build/client/index.html", 0, 0);
