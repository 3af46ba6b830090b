/*
 * Tests signing with a real child process but a fake `java`, which comes first on the PATH and
 * plays back one script per call. Before each test, a new temporary folder gets the unsigned file
 * and the tool's folder, the environment is pointed there, and the module is imported anew. A test
 * then chooses the behaviour of the tool, signs, and checks the file, the logged lines and the
 * recorded calls. Time is faked, so the delay before a retry passes at once.
 */
import { chmodSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { delimiter, join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";

let folder: string;
let logged: string[];
/**
 * Only the type is imported here. The function itself comes from the import in `beforeEach`, which
 * gives each test new module state.
 */
let sign: typeof import("./sign.ts").sign;

/**
 * The password has characters that are special in a shell, a regular expression or a replacement
 * text, and a line break. It reaches the tool unchanged only if no shell parses the command.
 */
const credentials = {
  WINDOWS_SIGN_USER_NAME: "ira",
  WINDOWS_SIGN_USER_PASSWORD: "$& a.b*\n(c",
  WINDOWS_SIGN_CREDENTIAL_ID: "credential-7",
  WINDOWS_SIGN_USER_TOTP: "c2VlZA==",
};
const file = () => join(folder, "Vorkan Setup.exe");

/** Installs a fake signing tool. Each call records its arguments and runs the next script. */
function installTool(...scripts: string[]) {
  const java = join(folder, "bin/java");
  // The number of lines in `calls` selects the script: none before the first call, so `scripts[0]`
  // runs. The output folder is read from the last argument, so `-output_dir_path` has to stay last
  // in the command.
  const script = `#!${process.execPath}
const fs = require("fs"), calls = ${JSON.stringify(join(folder, "calls"))};
const callCount = fs.existsSync(calls) ? fs.readFileSync(calls, "utf8").split("\\n").length - 1 : 0;
const args = process.argv.slice(2);
fs.appendFileSync(calls, JSON.stringify({ args, cwd: process.cwd(), home: process.env.CODE_SIGN_TOOL_PATH }) + "\\n");
const output = args.at(-1).split("=")[1];
new Function("write", ${JSON.stringify(scripts)}[callCount])((text) => fs.writeFileSync(output + "/Vorkan Setup.exe", text));`;
  writeFileSync(java, script);
  chmodSync(java, 0o755);
}
/**
 * Throws if the tool has not run yet, because the first call creates the record.
 */
const calls = () =>
  readFileSync(join(folder, "calls"), "utf8")
    .trim()
    .split("\n")
    .map((line) => JSON.parse(line) as { args: string[]; cwd: string; home: string });

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), "sign-"));
  for (const name of ["bin", "tmp", "tool/unpacked/JAR"]) mkdirSync(join(folder, name), { recursive: true });
  writeFileSync(join(folder, "tool/unpacked/JAR/Code_Sign_Tool-1.3.JAR"), "");
  writeFileSync(file(), "unsigned");
  for (const [name, value] of Object.entries(credentials)) vi.stubEnv(name, value);
  vi.stubEnv("CODESIGNTOOL_DIR", join(folder, "tool"));
  // `tmpdir()` reads this variable at each call, so the folders of `sign` land in `tmp`, where
  // `afterEach` looks for leftovers. The test's own folder was created before, in the real
  // location.
  vi.stubEnv("TMPDIR", join(folder, "tmp"));
  vi.stubEnv("PATH", join(folder, "bin") + delimiter + process.env.PATH);
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  logged = [];
  for (const method of ["log", "warn"] as const) vi.spyOn(console, method).mockImplementation((text) => void logged.push(text));
  // The module counts signed files and remembers its warning. Without the reset, the expected "1
  // file(s)" would depend on the tests before.
  vi.resetModules();
  ({ sign } = await import("./sign.ts"));
});
afterEach(() => {
  // Every attempt deletes its temporary folder.
  expect(readdirSync(join(folder, "tmp"))).toEqual([]);
  vi.unstubAllEnvs();
  vi.useRealTimers();
  vi.restoreAllMocks();
  rmSync(folder, { recursive: true });
});

/** Signs the file without waiting for the delay before a retry. Also returns the number of calls before the delay was over. */
async function signWithRetry() {
  const signing = sign({ path: file() });
  // Turns a rejection into a value before the clock moves, so that it is handled when it happens
  // during the advance.
  const outcome = signing.then(
    () => "signed",
    (failure: Error) => failure,
  );
  // One millisecond short of the 15,000 of the delay: the first attempt has run, the second must
  // not have started.
  await vi.advanceTimersByTimeAsync(14_999);
  const callsBeforeDelay = calls().length;
  await vi.advanceTimersByTimeAsync(1);
  return { callsBeforeDelay, outcome: await outcome };
}

test("the signed copy replaces the file", async () => {
  installTool('write("signed")', 'write("signed twice")');
  await sign({ path: file() });
  await sign({ path: file() });
  expect(readFileSync(file(), "utf8")).toBe("signed twice");
  expect(logged.map((line) => line.replace(/ via .* \(/, " ("))).toEqual([
    "  • signed Vorkan Setup.exe (1 file(s) this build)",
    "  • signed Vorkan Setup.exe (2 file(s) this build)",
  ]);
  const base = join(folder, "tool/unpacked");
  // The tool has to run in "unpacked", not in "JAR", where the jar file is.
  expect(calls()[0]).toEqual({
    args: [
      "-jar",
      join(base, "JAR/Code_Sign_Tool-1.3.JAR"),
      "sign",
      "-username=ira",
      `-password=${credentials.WINDOWS_SIGN_USER_PASSWORD}`,
      "-credential_id=credential-7",
      "-totp_secret=c2VlZA==",
      `-input_file_path=${file()}`,
      expect.stringMatching(/^-output_dir_path=.+/),
    ],
    cwd: base,
    home: base,
  });
});

test("a build without all credentials stays unsigned and says so once", async () => {
  // An empty variable and an absent one both count as missing.
  vi.stubEnv("WINDOWS_SIGN_USER_NAME", "");
  vi.stubEnv("WINDOWS_SIGN_USER_TOTP", undefined);
  await sign({ path: file() });
  await sign({ path: file() });
  expect(logged).toEqual(["  • Windows code signing skipped — WINDOWS_SIGN_USER_NAME, WINDOWS_SIGN_USER_TOTP not set"]);
  expect(readFileSync(file(), "utf8")).toBe("unsigned");
});

test("a failed attempt is repeated once after a delay, and no credentials are logged", async () => {
  installTool("process.exit(2)", 'write("signed")');
  expect(await signWithRetry()).toEqual({ callsBeforeDelay: 1, outcome: "signed" });
  expect(logged).toEqual([
    expect.stringMatching(/^ {2}• signing Vorkan Setup\.exe failed \(.*-password=<redacted> .*\), retrying in 15s…$/),
    expect.stringContaining("signed Vorkan Setup.exe"),
  ]);

  writeFileSync(file(), "unsigned");
  // Restarts the count of calls. With the two earlier calls still recorded, the next one would
  // look for a third script.
  rmSync(join(folder, "calls"));
  installTool("process.exit(2)", "process.exit(3)");
  const { outcome } = await signWithRetry();
  const { message, stack = "" } = outcome as Error;
  const output = [...logged, message, stack].join("\n");
  expect(output).toContain("status 3");
  for (const secret of Object.values(credentials)) expect(output).not.toContain(secret);
  expect(readFileSync(file(), "utf8")).toBe("unsigned");
});

test("a tool that exits successfully without a signed file has failed", async () => {
  installTool("", "");
  expect((await signWithRetry()).outcome).toEqual(new Error("CodeSignTool produced no signed file for Vorkan Setup.exe"));
});

test.each([
  ["nowhere", /^CodeSignTool not found at .*nowhere — download it from https:\S+ and set CODESIGNTOOL_DIR to the unpacked folder$/],
  ["bin", /^no code_sign_tool\*\.jar found under .*bin$/],
])("signing fails after the second attempt if the tool's folder is %s", async (name, message) => {
  vi.stubEnv("CODESIGNTOOL_DIR", join(folder, name));
  // The clock has to advance while `sign` is pending, as it waits for the faked timer. Only the
  // first failure is logged, the second one rejects the promise.
  const [outcome] = await Promise.allSettled([sign({ path: file() }), vi.advanceTimersByTimeAsync(15_000)]);
  expect(outcome).toMatchObject({ status: "rejected", reason: { message: expect.stringMatching(message) } });
  expect(logged).toHaveLength(1);
});
