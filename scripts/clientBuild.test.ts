/*
 * Exercises the build metadata in a real temporary folder, and signal handling in real child
 * processes. Each metadata test starts with an empty folder, which `build` fills as a complete
 * build would. The tests then change files or settings and check what the metadata functions
 * report.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startBuild, endBuild, findForeignEntries, hasCurrentBuild, hashSources } from "./clientBuild.ts";

let folder: string;
beforeEach(() => void (folder = mkdtempSync(join(tmpdir(), "client-"))));
afterEach(() => {
  vi.unstubAllEnvs();
  rmSync(folder, { recursive: true });
});
/**
 * The content is the name, so "main.js" has 7 bytes, the size that `endBuild` records.
 */
const write = (name: string) => writeFileSync(join(folder, name), name);

/**
 * `startBuild` has to come first, because it empties the folder.
 */
function build() {
  startBuild(folder, ["index.html", "main.js"]);
  write("index.html");
  write("main.js");
  endBuild(folder, hashSources());
}

test("entries that no build has created are found before they are deleted", () => {
  expect(findForeignEntries(folder)).toEqual([]);
  write("thesis.txt");
  expect(findForeignEntries(folder)).toEqual(["thesis.txt"]);
  rmSync(join(folder, "thesis.txt"));
  build();
  expect(findForeignEntries(folder)).toEqual([]);
  write("notes.txt");
  expect(findForeignEntries(folder)).toEqual(["notes.txt"]);
});

test("a build is current while it is complete, with the same sources and settings", () => {
  build();
  expect(hasCurrentBuild(folder)).toBe(true);
  vi.stubEnv("VITE_PAGE_TITLE", "Nova");
  expect(hasCurrentBuild(folder)).toBe(false);
  // With the settings restored the hash matches again, so only the missing file can fail the next
  // check.
  vi.unstubAllEnvs();
  rmSync(join(folder, "main.js"));
  expect(hasCurrentBuild(folder)).toBe(false);

  // An interrupted build is not current, and the next one can replace its files.
  startBuild(folder, ["index.html", "main.js"]);
  write("main.js");
  expect([hasCurrentBuild(folder), findForeignEntries(folder)]).toEqual([false, []]);
});

test("runProgram forwards signals, and returns the program's exit status", async () => {
  // The handler is set before "ready" is printed, so a signal sent after that output cannot arrive
  // too early. The interval keeps the program running.
  const program = `process.on("SIGTERM", () => process.exit(7)); console.log("ready"); setInterval(() => {}, 1000)`;
  const runner = `import { runProgram } from ${JSON.stringify(pathToFileURL("scripts/runProgram.mjs").href)};
    process.exit(await runProgram(process.execPath, ["-e", ${JSON.stringify(program)}]));`;
  const running = spawn(process.execPath, ["--input-type=module", "-e", runner], { stdio: ["ignore", "pipe", "inherit"] });
  await once(running.stdout, "data");
  running.kill("SIGTERM");
  // A null signal means that the runner exited by itself with the program's 7, instead of being
  // killed by SIGTERM.
  expect(await once(running, "exit")).toEqual([7, null]);
});
