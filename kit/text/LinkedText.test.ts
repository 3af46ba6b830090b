/*
 * Renders texts to markup and compares the targets of all links in them, in order.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { LinkedText } from "./LinkedText.tsx";

// Punctuation after an address stays outside the link, but a parenthesis opened within the URL
// belongs to it.
test.each([
  ["Bring your passport (see www.example.com/visa).", ["https://www.example.com/visa"]],
  ["https://en.example.org/wiki/Kyiv_(region), https://example.org", ["https://en.example.org/wiki/Kyiv_(region)", "https://example.org"]],
  ["(https://en.example.org/wiki/Kyiv_(region))", ["https://en.example.org/wiki/Kyiv_(region)"]],
  ["Write to olha@example.com.", ["mailto:olha@example.com"]],
])("'%s' links to %j", (text, urls) => {
  // The component can be called as a plain function, because it uses no hooks.
  const links = renderToStaticMarkup(LinkedText({ text })).matchAll(/href="(.*?)"/g);
  expect([...links].map(([, url]) => url)).toEqual(urls);
});
