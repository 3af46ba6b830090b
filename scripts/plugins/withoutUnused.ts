import type { Plugin } from "vite";

/** Replaces large unused parts of libraries. */
const unused: Record<string, string> = {
  // The theme disables ripple effects.
  "./TouchRipple.mjs": "export default () => null;",
  // Parser of recurrence rules in English sentences.
  "./nlp/index": "export const [fromText, parseText, toText, isFullyConvertible] = [];",
};

export const withoutUnused: Plugin = {
  name: "without-unused",
  apply: "build",
  enforce: "pre",
  resolveId: (id) => (Object.hasOwn(unused, id) ? `\0unused:${id}` : undefined),
  load: (id) => unused[id.replace("\0unused:", "")],
};
