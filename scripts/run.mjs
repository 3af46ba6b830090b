// Installs dependencies if necessary, then runs a script with the project's version of Node.
// Plain JavaScript, because it starts on any Node from version 20.
import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync, writeFileSync } from "node:fs";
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
  // The install scripts would run with the project's Node, which may not start yet. Only that of `node` is necessary.
  await run("npm", ["ci", "--ignore-scripts", "--no-fund", "--no-audit", "--loglevel=error"]);
  writeFileSync(stamp, lockHash);
}
if (!existsSync("node_modules/node/bin/node")) await run("npm", ["rebuild", "node", "--loglevel=error"]);

// Minimal systems can lack a library that Node needs.
const tryNode = () => spawnSync("node", ["--version"], { encoding: "utf8", shell: process.platform === "win32" });
if (tryNode().status !== 0) installPackage("libatomic1");
const { status, stderr } = tryNode();
if (status !== 0) {
  // npm would use it for this script the next time.
  for (const folder of ["bin", "node_modules"]) rmSync(`node_modules/node/${folder}`, { recursive: true, force: true });
  console.error(
    stderr.includes("libatomic")
      ? "\nNode needs the library libatomic, which could not be installed. Install it as root (on Debian and Ubuntu: apt-get install libatomic1), and start again.\n"
      : `\nThe project's version of Node does not start on this system:\n${stderr}`,
  );
  process.exit(1);
}

const [script, ...rest] = process.argv.slice(2);
await run("node", [`scripts/${script}.ts`, ...rest]);
