import type { Plugin } from "vite";

/** Large parts of libraries that nothing asks for. */
const unused: Record<string, string> = {
  // the theme lets no control ripple
  "./TouchRipple.mjs": "export default () => null;",
  // rules of series in English sentences
  "./nlp/index": "export const [fromText, parseText, toText, isFullyConvertible] = [];",
};

export const withoutUnused: Plugin = {
  name: "without-unused",
  apply: "build",
  enforce: "pre",
  resolveId: (id) => (Object.hasOwn(unused, id) ? `\0unused:${id}` : undefined),
  load: (id) => unused[id.replace("\0unused:", "")],
};
