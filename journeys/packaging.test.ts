/*
 * Builds the desktop application, packs it for Linux with a placeholder for Electron, and compares
 * the files in the archive with those of the build. It then extracts the archive and starts the
 * application from there. The steps depend on each other: the packager needs the output of the
 * build script, and the start uses the extracted folder.
 */
import { spawnSync } from "node:child_process";
import { globSync } from "node:fs";
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { extractAll, listPackage } from "@electron/asar";
import { afterAll, beforeAll, expect, test } from "vitest";
import { startDesktop } from "./support/desktop.ts";

let folder: string;
beforeAll(async () => {
  await mkdir("test-results", { recursive: true });
  // The random suffix gives each run a folder of its own, so an archive left by an earlier run
  // cannot pass the comparison.
  folder = await mkdtemp(resolve("test-results/packed-"));
  // Replaces Electron, which not every machine can install.
  await mkdir(join(folder, "framework"));
  await writeFile(join(folder, "framework/electron"), "");
});
afterAll(() => rm(folder, { recursive: true }));

test("the packaged application contains only the client and its host, and starts", async () => {
  const { status: buildStatus } = spawnSync("node", ["packaging/build.ts"], { stdio: "inherit" });
  expect(buildStatus).toBe(0);
  const options = ["--linux", "dir", "--x64", "--publish", "never"];
  const paths = [`-c.electronDist=${join(folder, "framework")}`, `-c.directories.output=${join(folder, "out")}`];
  const { status, stderr } = spawnSync("electron-builder", [...options, ...paths], { encoding: "utf8" });
  // Comparing both values together shows the error output when the status is wrong. A mere warning
  // on stderr fails the test too.
  expect([status, stderr]).toEqual([0, ""]);

  const archive = join(folder, "out/linux-unpacked/resources/app.asar");
  const app = join(folder, "app");
  extractAll(archive, app);
  // Compressed copies of files are not packaged.
  const built = globSync(["build/packed/**/*.*", "build/desktop/*.*"])
    .filter((name) => !name.endsWith(".br"))
    .map((name) => name.replace("build/packed", "build/client"));
  // Paths in the archive start with a slash, which those of `globSync` lack: "/package.json"
  // becomes "package.json".
  const packedPaths = listPackage(archive, { isPack: false }).map((path) => path.slice("/".length));
  const packed = packedPaths.filter((path) => path.includes(".")); // Folders have no dot.
  expect(packed.sort()).toEqual([...built, "package.json"].sort());

  const desktop = await startDesktop({ root: app });
  const page = await desktop.window();
  await page.getByRole("textbox", { name: "Organization" }).waitFor();
  await desktop.close();
});
