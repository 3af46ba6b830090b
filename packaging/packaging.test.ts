/*
 * Runs the packaging scripts as separate processes in a temporary project and checks their exit
 * status, output and changed files. The scripts derive the project folder from their own location,
 * so the copies read the settings files and node_modules that a test has written, not the real
 * ones. Each test starts with a new folder, fills it and then runs a script. For packing, a fake
 * packager prints what it has received, so nothing is really built.
 */
import { spawnSync } from "node:child_process";
import { chmodSync, cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { delimiter, dirname, join } from "node:path";
import { afterEach, beforeEach, describe, expect, test } from "vitest";

// Temporary project with the real scripts.
let root: string;
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), "packaging-"));
  cpSync(import.meta.dirname, join(root, "packaging"), { recursive: true });
  // Node takes the module type of the copied scripts from the nearest package.json, and the real
  // project's is not above the temporary folder.
  write("package.json", '{ "type": "module" }');
});
afterEach(() => rmSync(root, { recursive: true }));

function write(name: string, text: string) {
  mkdirSync(dirname(join(root, name)), { recursive: true });
  writeFileSync(join(root, name), text);
}

/** Runs a script with only PATH from the environment. */
function run(script: string, args: string[] = [], env: Record<string, string> = {}) {
  // The environment is replaced, not extended, so that settings or certificates on the developer's
  // machine cannot change the results.
  const { status, stdout, stderr } = spawnSync(process.execPath, [join(root, "packaging", script), ...args], {
    env: { PATH: process.env.PATH, ...env } as unknown as NodeJS.ProcessEnv,
    encoding: "utf8",
  });
  return { status, stdout, stderr };
}

describe("the settings of a desktop build", () => {
  // These pass all checks. Each case below changes or adds a single setting, so the reported
  // reason must come from that one.
  const validSettings = { VITE_API: "https://api.vorkan.test/api", VITE_MULTI: "true", VITE_ENV: "production" };
  const lines = (settings: Record<string, string>) =>
    Object.entries(settings)
      .map(([name, value]) => `${name}=${value}`)
      .join("\n");
  const check = (env?: Record<string, string>) => run("check-renderer-env.ts", [], env);

  test.each([
    [{ VITE_API: "//api.vorkan.test" }, 'VITE_API must be an absolute https:// URL, got "//api.vorkan.test"'],
    [{ VITE_API: "https://localhost:3000/api" }, 'VITE_API points at a dev host: "https://localhost:3000/api"'],
    [{ VITE_API: "https://127.0.0.1/api" }, 'VITE_API points at a dev host: "https://127.0.0.1/api"'],
    [{ VITE_MULTI: "TRUE" }, 'VITE_MULTI must be "true" for desktop builds, got "TRUE"'],
    [{ VITE_ENV: "" }, 'VITE_ENV must be "production", got ""'],
    [{ VITE_DEFAULT_PASSWORD: "s3cret" }, "VITE_DEFAULT_PASSWORD must be empty in a shipped build, but has a value"],
    [{ VITE_EMULATE_MOBILE_APP: "1" }, "VITE_EMULATE_MOBILE_APP must be empty in a shipped build, but has a value"],
  ])("%j is refused", (changed, reason) => {
    write(".env.desktop", lines({ ...validSettings, ...changed }));
    const { status, stdout, stderr } = check();
    // Failures are only written to stderr; stdout is for the success message.
    expect([status, stdout]).toEqual([1, ""]);
    expect(stderr).toMatch(/\n {2}Fix: cp \.env\.desktop\.production \.env\.desktop\n$/);
    expect(stderr.split("\n")[0]).toBe(`✗ renderer env check failed: ${reason}`);
  });

  test("the file for desktop builds is required", () => {
    // The values are valid, but they come from the environment, which does not replace the file.
    expect(check(validSettings)).toMatchObject({
      status: 1,
      stderr: expect.stringContaining(".env.desktop is missing — the desktop bundle"),
    });
  });

  test("come from .env.desktop first, then from the environment, then from the general files", () => {
    write(".env", lines({ VITE_MULTI: "false", VITE_ENV: "development", VITE_DEFAULT_EMAIL: "dev@vorkan.test" }));
    write(".env.local", lines({ VITE_MULTI: "true", VITE_ENV: "test" }));
    write(".env.desktop", lines({ VITE_API: validSettings.VITE_API }));
    // Each setting tests one step of the order: the API in .env.desktop wins over the one here,
    // "production" here wins over both general files, and VITE_MULTI comes from .env.local instead
    // of .env. The empty e-mail address counts as set and hides the one in .env.
    const env = { VITE_API: "http://localhost", VITE_ENV: "production", VITE_DEFAULT_EMAIL: "" };
    expect(check(env)).toEqual({ status: 0, stdout: "✓ renderer env OK — API https://api.vorkan.test/api\n", stderr: "" });
  });
});

describe("packing for a system", () => {
  /** Installs a fake packager that records its arguments and exits with a given status. */
  function installPackager() {
    const packager = "node_modules/.bin/electron-builder";
    const reportedValues =
      "{ args: process.argv.slice(2), secret: process.env.SECRET, stage: process.env.STAGE, csc: process.env.CSC_IDENTITY_AUTO_DISCOVERY }";
    // JSON.stringify omits undefined values, so variables that are not set are missing from the
    // result instead of being null.
    write(packager, `#!${process.execPath}\nconsole.log(JSON.stringify(${reportedValues}));\nprocess.exit(Number(process.env.STATUS));\n`);
    // The shell only starts the file if it is executable.
    chmodSync(join(root, packager), 0o755);
  }
  const pack = (target: string, env: Record<string, string> = {}) => {
    const { status, stdout } = run("dist.ts", [target], { STATUS: "0", ...env });
    // The manifest repair prints its summary to the same output first, so only the last line is
    // the packager's.
    return { status, ...JSON.parse(stdout.trim().split("\n").at(-1)!) };
  };
  const withoutPublishing = ["--publish", "never"];

  test("each system has its own arguments and settings file, which environment variables override", () => {
    installPackager();
    write(".env.linux", "SECRET=a b\nSTAGE=file");
    // The status 3 shows that the packager's exit status is passed on, and "a b" that a value may
    // contain spaces.
    expect(pack("linux", { STAGE: "environment", STATUS: "3" })).toEqual({
      status: 3,
      args: ["--linux", "--x64", ...withoutPublishing],
      secret: "a b",
      stage: "environment",
    });
    // On Windows itself, the arguments differ, because the installer can be built there.
    if (process.platform !== "win32")
      expect(pack("win")).toEqual({
        status: 0,
        args: ["--win", "zip", "--x64", "-c.win.signAndEditExecutable=false", ...withoutPublishing],
      });
  });

  test("a Mac build without a certificate is not signed, unless the search for one is enabled", () => {
    installPackager();
    expect(pack("mac")).toEqual({ status: 0, args: ["--mac", "--universal", ...withoutPublishing], csc: "false" });
    // A value that is already set is kept. With a certificate, as in the next line, the variable
    // is not touched at all.
    expect(pack("mac", { CSC_IDENTITY_AUTO_DISCOVERY: "true" }).csc).toBe("true");
    expect(pack("mac", { CSC_LINK: "certificate.p12" }).csc).toBeUndefined();
  });

  test("fails for an unknown system, and if the packager is not installed", () => {
    // "toString" is inherited by every object, so a plain lookup in the targets would find it.
    for (const args of [[], ["windows"], ["toString"]])
      expect(run("dist.ts", args)).toMatchObject({ status: 1, stderr: expect.stringMatching(/^Usage: .*<mac\|win\|linux>\n$/) });
    // No fake is installed here. PATH is reduced to system folders, so that a packager from the
    // folders of the test runner is not found.
    expect(run("dist.ts", ["linux"], { PATH: ["/usr/bin", "/bin"].join(delimiter) }).status).not.toBe(0);
  });

  test("only manifests with arrays of dependencies are repaired", () => {
    // The broken manifest is in a scoped package inside another package, so it is only found if
    // the search descends through all levels.
    const [broken, fine] = ["node_modules/a/node_modules/@b/c/package.json", "node_modules/d/package.json"];
    write(broken, '{"name":"c","dependencies":[],"files":["x"],"peerDependencies":[]}');
    write(fine, '{"name":"d","dependencies":{"c":"1"}}');
    // Invalid JSON must not stop the run or be counted.
    write("node_modules/e/package.json", "{ broken");
    // An unchanged modification time proves that the file was not even rewritten with the same
    // content.
    const before = statSync(join(root, fine)).mtimeMs;
    expect(run("fix-dep-manifests.ts").stdout).toBe(`fixed ${join(root, broken)}\nfix-dep-manifests: normalized 1 manifest(s)\n`);
    const manifest = { name: "c", dependencies: {}, files: ["x"], peerDependencies: {} };
    expect(readFileSync(join(root, broken), "utf8")).toBe(JSON.stringify(manifest, null, 2));
    expect(statSync(join(root, fine)).mtimeMs).toBe(before);
    // After the first run the fields are objects, so a second one finds nothing to do.
    expect(run("fix-dep-manifests.ts").stdout).toBe("fix-dep-manifests: normalized 0 manifest(s)\n");
    expect(existsSync(join(root, "node_modules/e/package.json"))).toBe(true);
  });
});
