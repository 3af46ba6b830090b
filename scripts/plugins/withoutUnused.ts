import type { Plugin } from "vite";

/** Replaces large unused parts of libraries. */
const unused: Record<string, string> = {
  // The theme disables ripple effects.
  "./TouchRipple.mjs": "export default () => null;",
  // Parser of recurrence rules in English sentences.
  "./nlp/index": "export const [fromText, parseText, toText, isFullyConvertible] = [];",
  // The following are for Markdown. It cannot contain SVG or styles, because `kit/markdown/allowed.ts` removes them, and has no file path.
  "./lib/svg.js": "export const svg = { property: {}, normal: {} };",
  "style-to-object": "export default () => {};",
  "#minpath": "export const minpath = {};",
  // Replacement for a function that all supported browsers have.
  "@ungap/structured-clone": "export default structuredClone;",
};

export const withoutUnused: Plugin = {
  name: "without-unused",
  apply: "build",
  enforce: "pre",
  resolveId: (id) => (Object.hasOwn(unused, id) ? `\0unused:${id}` : undefined),
  load: (id) => unused[id.replace("\0unused:", "")],
};
