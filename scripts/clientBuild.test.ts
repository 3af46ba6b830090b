import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startBuild, endBuild, foreignIn, isFresh, readSources } from "./clientBuild.ts";

let folder: string;
beforeEach(() => void (folder = mkdtempSync(join(tmpdir(), "client-"))));
afterEach(() => {
  vi.unstubAllEnvs();
  rmSync(folder, { recursive: true });
});
const write = (name: string) => writeFileSync(join(folder, name), name);

function build() {
  startBuild(folder, ["index.html", "main.js"]);
  write("index.html");
  write("main.js");
  endBuild(folder, readSources());
}

test("only what builds have put into a folder makes room for the next one", () => {
  expect(foreignIn(folder)).toEqual([]);
  write("thesis.txt");
  expect(foreignIn(folder)).toEqual(["thesis.txt"]);
  rmSync(join(folder, "thesis.txt"));
  build();
  expect(foreignIn(folder)).toEqual([]);
  write("notes.txt");
  expect(foreignIn(folder)).toEqual(["notes.txt"]);
});

test("a build is fresh while it is whole, of the same sources and with the same settings", () => {
  build();
  expect(isFresh(folder)).toBe(true);
  vi.stubEnv("VITE_PAGE_TITLE", "Nova");
  expect(isFresh(folder)).toBe(false);
  vi.unstubAllEnvs();
  rmSync(join(folder, "main.js"));
  expect(isFresh(folder)).toBe(false);

  // An interrupted build is incomplete, and the next one can continue.
  startBuild(folder, ["index.html", "main.js"]);
  write("main.js");
  expect([isFresh(folder), foreignIn(folder)]).toEqual([false, []]);
});

test("a program that is run gets the signals that are sent here, and its status comes back", async () => {
  const program = `process.on("SIGTERM", () => process.exit(7)); console.log("ready"); setInterval(() => {}, 1000)`;
  const runner = `import { runProgram } from ${JSON.stringify(pathToFileURL("scripts/runProgram.mjs").href)};
    process.exit(await runProgram(process.execPath, ["-e", ${JSON.stringify(program)}]));`;
  const running = spawn(process.execPath, ["--input-type=module", "-e", runner], { stdio: ["ignore", "pipe", "inherit"] });
  await once(running.stdout, "data");
  running.kill("SIGTERM");
  expect(await once(running, "exit")).toEqual([7, null]);
});
