/*
 * Checks device detection against sample user agents, platform names and shell globals. The device
 * type is tested by passing the text in, while the other functions read globals, which the tests
 * replace.
 */
import { afterEach, expect, test, vi } from "vitest";
import { getDeviceType, isIosDevice, isNativeShell, isPhoneApp } from "./device.ts";

// Without this, a stubbed `cordova` would remain for the next case and make it look like the phone
// app.
afterEach(() => vi.unstubAllGlobals());

// The iPad's text also contains "Mobile", so it is a tablet only because `getDeviceType` tests for
// tablets first.
test.each([
  ["desktop", "Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0 Safari/537.36"],
  ["mobile", "Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0 Mobile Safari/537.36"],
  ["mobile", "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Version/17.0 Mobile/15E148 Safari/604.1"],
  ["tablet", "Mozilla/5.0 (Linux; Android 14; SM-X910) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0 Safari/537.36"],
  ["tablet", "Mozilla/5.0 (iPad; CPU OS 12_5 like Mac OS X) AppleWebKit/605.1.15 Version/12.1 Mobile/15E148 Safari/604.1"],
])("detects a %s by its user agent", (type, userAgent) => expect(getDeviceType(userAgent)).toBe(type));

test.each([
  ["a browser", {}, "Chrome", false, false],
  ["the phone app", { cordova: { platformId: "android" } }, "Chrome", true, true],
  ["the desktop window", { desktopShell: {} }, "Chrome", false, true],
  ["a desktop window by its user agent", {}, "Chrome Electron/33.0", false, true],
])("detects %s", (_, globals, userAgent, phone, native) => {
  vi.stubGlobal("navigator", { userAgent });
  // Defines the names on `globalThis`, where the shell checks look for them.
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  expect([isPhoneApp(), isNativeShell()]).toEqual([phone, native]);
});

test.each([
  ["iPhone", true],
  ["iPad Simulator", true],
  ["MacIntel", false],
])("%s is an iOS device: %s", (platform, ios) => {
  vi.stubGlobal("navigator", { platform });
  expect(isIosDevice()).toBe(ios);
});
