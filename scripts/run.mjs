// Installs dependencies if necessary, then runs a script with the project's version of Node.
// Plain JavaScript, because it starts on any Node from version 20.
import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { delimiter, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { installPackage } from "./packages.mjs";
import { runProgram } from "./runProgram.mjs";

const root = resolve(fileURLToPath(import.meta.url), "../..");
process.chdir(root);

const bin = resolve("node_modules/.bin");
process.env.PATH = bin + delimiter + process.env.PATH;

// npm starts this process in a shell and sends signals only to the shell, so this process checks whether the shell has ended.
const { ppid: shellId } = process;
function endWithShell() {
  if (process.ppid !== shellId) process.kill(process.pid, "SIGTERM");
}
if (process.env.npm_lifecycle_event) setInterval(endWithShell, 500).unref();

async function run(command, args) {
  const status = await runProgram(command, args);
  if (status !== 0) process.exit(status);
}

const stamp = "node_modules/.installed";
const lockHash = createHash("sha256").update(readFileSync("package-lock.json")).digest("hex");
if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== lockHash) {
  console.log("Installing packages …");
  await run("npm", ["ci", "--no-fund", "--no-audit", "--loglevel=error"]);
  writeFileSync(stamp, lockHash);
}

// Minimal systems can lack a library that Node needs.
if (spawnSync("node", ["--version"], { shell: process.platform === "win32" }).status !== 0) installPackage("libatomic1");

const [script, ...rest] = process.argv.slice(2);
await run("node", [`scripts/${script}.ts`, ...rest]);
