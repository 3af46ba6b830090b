/*
 * Turns source code into highlighted React elements with lowlight's common grammars, and leaves
 * code in an unregistered language as it is, without an error.
 */
import { toJsxRuntime } from "hast-util-to-jsx-runtime";
import { common, createLowlight } from "lowlight";
import { Fragment, jsx, jsxs } from "react/jsx-runtime";

const lowlight = createLowlight(common);

/** Highlighted code; plain for unknown languages. */
export const HighlightedCode = ({ code, language }: { code: string; language: string }) => (
  <code>{lowlight.registered(language) ? toJsxRuntime(lowlight.highlight(language, code), { Fragment, jsx, jsxs }) : code}</code>
);
