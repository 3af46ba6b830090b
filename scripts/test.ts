// Runs all checks: types, lint, unit tests, and browser journeys with the built client.
import { installBrowser } from "./browser.ts";
import { buildClient } from "./build.ts";
import { runProgram } from "./runProgram.mjs";

async function step(title: string, command: string, ...args: string[]) {
  console.log(`\n— ${title}`);
  const status = await runProgram(command, args);
  if (status !== 0) process.exit(status);
}

await installBrowser();
await step("Types", "tsc", "-p", ".");
await step("Lint", "oxlint", "--deny-warnings");
await step("Format", "oxfmt", "--check");
await buildClient();
await step("Desktop host", "node", "desktop/build.ts");
await step("Tests", "vitest", "run", ...process.argv.slice(2));
