// Signs the Windows files of a build with the provider's cloud service. The packager calls this once per file.
import { spawnSync } from "node:child_process";
import { copyFileSync, existsSync, mkdtempSync, readdirSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { basename, dirname, join, resolve } from "node:path";

/**
 * This is the live object, not a copy, so variables that change after the import are still seen.
 */
const { env } = process;
const downloadPage = "https://www.ssl.com/guide/remote-ev-code-signing-with-esigner/";
const retryDelay = 15_000;

/**
 * Maps the tool's argument names to the environment variables with their values. `username`
 * becomes `-username=` followed by the value of `WINDOWS_SIGN_USER_NAME`.
 */
const credentials = {
  username: "WINDOWS_SIGN_USER_NAME",
  password: "WINDOWS_SIGN_USER_PASSWORD",
  credential_id: "WINDOWS_SIGN_CREDENTIAL_ID",
  totp_secret: "WINDOWS_SIGN_USER_TOTP",
};
export const CREDENTIAL_VARS = Object.values(credentials);

let warnedUnsigned = false;
let signedCount = 0;

/**
 * Searches depth first and returns the first match, ignoring case. It throws if `dir` does not
 * exist, so `signFile` checks this before.
 */
export function findJar(dir: string): string | undefined {
  for (const entry of readdirSync(dir, { withFileTypes: true })) {
    const path = join(dir, entry.name);
    if (entry.isDirectory()) {
      const found = findJar(path);
      if (found) return found;
    } else if (/^code_sign_tool.*\.jar$/i.test(entry.name)) return path;
  }
  return undefined;
}

/** Runs the signing tool. Errors contain the command without credentials. */
function run(jar: string, input: string, output: string) {
  // The tool has to run in its main folder. The jar file is either there or in the subfolder "jar/".
  const folder = dirname(jar);
  const base = basename(folder).toLowerCase() === "jar" ? dirname(folder) : folder;
  // Builds the command from a lookup, so that the error message can have the same command with
  // placeholders. No secret has to be found and replaced in finished text.
  const command = (valueOf: (name: string) => string) => [
    "-jar",
    jar,
    "sign",
    ...Object.entries(credentials).map(([argument, name]) => `-${argument}=${valueOf(name)}`),
    `-input_file_path=${input}`,
    `-output_dir_path=${output}`,
  ];
  const { status, signal, error } = spawnSync(
    "java",
    command((name) => env[name]!),
    { cwd: base, env: { ...env, CODE_SIGN_TOOL_PATH: base }, stdio: "inherit" },
  );
  if (status === 0) return;
  // `error` is set if java could not be started, for example with `ENOENT`, and `signal` if it was
  // killed. The exit status is meaningful only without both.
  const reason = (error as NodeJS.ErrnoException | undefined)?.code ?? signal ?? `status ${status}`;
  throw new Error(`Command failed (${reason}): java ${command(() => "<redacted>").join(" ")}`);
}

export function signFile(file: string): void {
  // The tool runs in another folder, where a relative path would point elsewhere. The path of the
  // jar file is made absolute for the same reason.
  const input = resolve(file);
  const name = basename(input);
  const tool = env.CODESIGNTOOL_DIR || join(import.meta.dirname, "CodeSignTool");
  if (!existsSync(tool))
    throw new Error(`CodeSignTool not found at ${tool} — download it from ${downloadPage} and set CODESIGNTOOL_DIR to the unpacked folder`);
  const jar = findJar(resolve(tool));
  if (!jar) throw new Error(`no code_sign_tool*.jar found under ${tool}`);
  // A new folder for each attempt ensures that a signed file found there comes from this attempt.
  // The input is overwritten only after that check.
  const output = mkdtempSync(join(tmpdir(), "vorkan-signed-"));
  try {
    run(jar, input, output);
    const signed = join(output, name);
    // The tool can exit successfully after an error.
    if (!existsSync(signed)) throw new Error(`CodeSignTool produced no signed file for ${name}`);
    copyFileSync(signed, input);
  } finally {
    rmSync(output, { recursive: true, force: true });
  }
  signedCount += 1;
  console.log(`  • signed ${name} via eSigner (${signedCount} file(s) this build)`);
}

/** Without credentials, the build remains unsigned. */
export async function sign({ path }: { path: string }): Promise<void> {
  const missing = CREDENTIAL_VARS.filter((name) => !env[name]);
  if (missing.length > 0) {
    if (!warnedUnsigned) console.log(`  • Windows code signing skipped — ${missing.join(", ")} not set`);
    warnedUnsigned = true;
    return;
  }
  try {
    signFile(path);
  } catch (failure) {
    console.warn(`  • signing ${basename(path)} failed (${(failure as Error).message}), retrying in 15s…`);
    await new Promise((done) => setTimeout(done, retryDelay));
    // A second failure is not caught here, so it rejects the promise and reaches the caller.
    signFile(path);
  }
}
