// Packs the built application for one system: node packaging/dist.ts mac
import { spawnSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { loadEnvFile } from "node:process";
import { fixDepManifests } from "./fix-dep-manifests.ts";

const root = join(import.meta.dirname, "..");
const { env, platform, argv } = process;

/** Only Windows can sign for Windows and make its installer. */
const unsigned = ["--win", "zip", "--x64", "-c.win.signAndEditExecutable=false"];
const targets: Record<string, string[]> = {
  mac: ["--mac", "--universal"],
  win: platform === "win32" ? ["--win", "--x64"] : unsigned,
  linux: ["--linux", "--x64"],
};

function pack(target: string): number {
  const settings = join(root, `.env.${target}`);
  // what is set already counts more than the file
  if (existsSync(settings)) loadEnvFile(settings);
  // without a certificate the packager would search the machine for one, and fail
  if (target === "mac" && !env.CSC_LINK) env.CSC_IDENTITY_AUTO_DISCOVERY ||= "false";
  fixDepManifests();
  env.PATH = join(root, "node_modules/.bin") + delimiter + env.PATH;
  const command = ["electron-builder", ...targets[target]!, "--publish", "never"].join(" ");
  return spawnSync(command, { cwd: root, stdio: "inherit", shell: true }).status ?? 1;
}

const [, , target = ""] = argv;
if (Object.hasOwn(targets, target)) process.exitCode = pack(target);
else {
  console.error("Usage: node packaging/dist.ts <mac|win|linux>");
  process.exitCode = 1;
}
