/*
 * Checks the hash against known values, and the collected data and its JSON form against exact
 * texts.
 */
import { afterEach, expect, test, vi } from "vitest";
import { defaultFingerprintOptions, DeviceFingerprint } from "./fingerprint.ts";

afterEach(() => vi.unstubAllGlobals());

/**
 * Switches every group off, so that a test can enable just the one it needs.
 */
const nothing = { timeZone: false, canvasId: false, webGlId: false, webGlInfo: false, navigatorInfo: false, globalInfo: false };

test.each([
  ["", 0],
  ["test", 0xba6bd213],
  ["hello", 0x248bfa47],
  ["hello, world", 0x149bbb7f],
  ["The quick brown fox jumps over the lazy dog", 0x2e4ff723],
  ["\u0474est", 0xba6bd213], // Only the low byte of "Ѵ" is hashed, which equals that of "t".
])("the hash of %o is MurmurHash3's", (text, hash) => expect(new DeviceFingerprint(nothing).murmurhash332GC(text)).toBe(hash));

test("collects only existing properties, in a fixed order", () => {
  vi.stubGlobal("navigator", { vendor: "", platform: "Linux", doNotTrack: null });
  vi.stubGlobal("window", { devicePixelRatio: 2 });
  // Makes drawing fail, so the three canvas-based groups must become null instead of throwing.
  vi.stubGlobal("document", {
    createElement: () => {
      throw new Error("No drawing here");
    },
  });
  // The time zone is left out because it depends on the machine that runs the test.
  const data = new DeviceFingerprint({ ...defaultFingerprintOptions, timeZone: false }).getData();
  expect(JSON.stringify(data)).toBe(
    '{"timeZone":null,"canvasId":null,"webGlId":null,"webGlInfo":null,' +
      '"navigatorInfo":{"doNotTrack":null,"platform":"Linux","vendor":""},"globalInfo":{"devicePixelRatio":2}}',
  );
});

test("the fingerprint is the hash of the collected data", () => {
  // The line breaks and four-space indentation must match what `generate` hashes. The requested
  // property "missing" does not exist on the window, so it is absent here.
  const text = `{
    "timeZone": null,
    "canvasId": null,
    "webGlId": null,
    "webGlInfo": null,
    "navigatorInfo": null,
    "globalInfo": {
        "isShared": true
    }
}`;
  vi.stubGlobal("window", { isShared: true });
  const fingerprint = new DeviceFingerprint({ ...nothing, globalInfo: true, window: ["isShared", "missing"] });
  expect(fingerprint.generate()).toBe(fingerprint.murmurhash332GC(text));
});
