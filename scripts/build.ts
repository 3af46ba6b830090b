import { spawnSync } from "node:child_process";
import { existsSync, globSync, statSync } from "node:fs";

const sources = ["{app,common,core,editor,features,kit,offline-worker,public}/**/*", "index.html", "package-lock.json", "vite.config.ts"];
const result = "build/client/index.html";

const isFresh = () => {
  if (!existsSync(result)) return false;
  const built = statSync(result).mtimeMs;
  return globSync(sources).every((file) => statSync(file).mtimeMs <= built);
};

/** Builds the client unless the last build is newer than all that it is made of. */
export async function buildClient() {
  if (isFresh()) return;
  console.log("Building the client …");
  const { status } = spawnSync("vite", ["build", "--logLevel", "warn"], { stdio: "inherit", shell: process.platform === "win32" });
  if (status !== 0) process.exit(status ?? 1);
}
