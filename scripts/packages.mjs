// Plain JavaScript, so that it runs on any Node from 20 on.
import { spawnSync } from "node:child_process";

/** Installs the first of these packages that the system has, where that is allowed: on Debian and its kin, as root. */
export function installPackage(...names) {
  if (process.getuid?.() !== 0) return false;
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  const apt = (...args) =>
    spawnSync("apt-get", ["-qq", "-o", "Dpkg::Use-Pty=0", ...args], { stdio: ["ignore", "ignore", "inherit"], env }).status === 0;
  return apt("update") && names.some((name) => apt("install", "-y", name));
}
