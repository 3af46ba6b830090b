// @vitest-environment jsdom
import { readFileSync } from "node:fs";
import { expect, test, vi } from "vitest";

const page = readFileSync("index.html", "utf8");
/** The `html` element, the loader and its four lines. */
const themedElements = 6;

test.each([
  { saved: null, system: "dark", dark: true },
  { saved: null, system: "light", dark: false },
  { saved: '{"core":{"theme":"light"}}', system: "dark", dark: false },
  { saved: '{"core":{"theme":"dark"}}', system: "light", dark: true },
  { saved: '{"core":{"theme":"auto"}}', system: "dark", dark: true },
  { saved: '{"auth":{}}', system: "dark", dark: true },
  // an unreadable state leaves the page light
  { saved: "{broken", system: "dark", dark: false },
])("with the saved state $saved on a $system system, the page starts dark: $dark", ({ saved, system, dark }) => {
  localStorage.clear();
  if (saved !== null) localStorage.setItem("state", saved);
  // Only the query for the simulated system matches: with `dark`, `(prefers-color-scheme: dark)`
  // gives true and every other query false.
  vi.stubGlobal("matchMedia", (query: string) => ({ matches: query === `(prefers-color-scheme: ${system})` }));
  // Replacing the inner HTML keeps the attributes of `html` itself, so a `dark` class from the
  // previous case would survive without this reset.
  document.documentElement.className = "";
  document.documentElement.innerHTML = page;

  const script = document.querySelector("#index-loader ~ script")!;
  // Scripts inserted through `innerHTML` do not run, so this one is evaluated by hand, once state,
  // stub and markup are in place.
  window.eval(script.textContent);

  // The exact count also fails if only some of the elements are dark.
  expect(document.querySelectorAll("html.dark, #index-loader.dark, .loader-path.dark")).toHaveLength(dark ? themedElements : 0);
});
