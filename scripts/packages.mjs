// Plain JavaScript, because it runs on any Node from version 20.
import { spawnSync } from "node:child_process";

/** Installs the first available system package, on Debian-based systems as root. */
export function installPackage(...names) {
  if (process.getuid?.() !== 0) return false;
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  const apt = (...args) =>
    spawnSync("apt-get", ["-qq", "-o", "Dpkg::Use-Pty=0", ...args], { stdio: ["ignore", "ignore", "inherit"], env }).status === 0;
  return apt("update") && names.some((name) => apt("install", "-y", name));
}
