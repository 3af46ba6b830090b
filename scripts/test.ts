// The whole proof: types, lint, unit tests and browser journeys against the built client.
import { spawnSync } from "node:child_process";
import { provideBrowser } from "./browser.ts";
import { buildClient } from "./build.ts";

function step(title: string, command: string, ...args: string[]) {
  console.log(`\n— ${title}`);
  const { status } = spawnSync(command, args, { stdio: "inherit", shell: process.platform === "win32" });
  if (status !== 0) process.exit(status ?? 1);
}

provideBrowser();
step("Types", "tsc", "-p", ".");
step("Lint", "oxlint", "--deny-warnings");
step("Format", "oxfmt", "--check");
await buildClient();
step("Desktop host", "node", "desktop/build.ts");
step("Tests", "vitest", "run", ...process.argv.slice(2));
