// Packages the application for a platform: node packaging/dist.ts mac
import { spawnSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { loadEnvFile } from "node:process";
import { fixDepManifests } from "./fix-dep-manifests.ts";

const root = join(import.meta.dirname, "..");
const { env, platform, argv } = process;

/** Other systems can only create a zip archive for Windows, since signing and the installer require Windows itself. */
const unsignedArchive = ["--win", "zip", "--x64", "-c.win.signAndEditExecutable=false"];
const targets: Record<string, string[]> = {
  mac: ["--mac", "--universal"],
  win: platform === "win32" ? ["--win", "--x64"] : unsignedArchive,
  linux: ["--linux", "--x64"],
};

function pack(target: string): number {
  const settings = join(root, `.env.${target}`);
  // Environment variables override the file.
  if (existsSync(settings)) loadEnvFile(settings);
  // Without a certificate, the app is not signed. The packager would otherwise search for one and fail.
  if (target === "mac" && !env.CSC_LINK) env.CSC_IDENTITY_AUTO_DISCOVERY ||= "false";
  // The packager cannot parse the manifests of some dependencies.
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
