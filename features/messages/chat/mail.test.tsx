/*
 * Checks how an email is decoded, reduced to what a chat shows, and given corrected links. The
 * table sends each mail through `pickMailBody` and renders any HTML with `ForeignHtml`, so its
 * expectations cover both the choice of the body and the removal of unwanted markup. The remaining
 * tests call the decoding and link functions directly.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { ForeignHtml } from "#kit/markdown/ForeignHtml.tsx";
import { decodeMailHtml, fixAnchors, pickMailBody } from "./mail.ts";

const renderMail = (mail: string) => {
  // The fixed second argument makes it visible in a result that the mail was replaced by its text.
  const body = pickMailBody(mail, "the email's text");
  return "text" in body ? body.text : renderToStaticMarkup(<ForeignHtml html={body.html} firstOf={["div", "p"]} />);
};

test.each([
  ["replaces a complete document with the email's text", "<html><body><p>Hello</p></body></html>", "the email's text"],
  [
    "shows only the first block of a fragment, without its attributes",
    '<div dir="rtl">Hello</div><div>On Monday you wrote</div>',
    "<div>Hello</div>",
  ],
  ["shows a fragment without blocks completely", "<b>Hello</b> there", "<b>Hello</b> there"],
  ["keeps plain text as it is", "1 < 2,\n\n    Hello", "1 < 2,\n\n    Hello"],
  ["keeps blank lines and indentation in a fragment", "<div>Hello\n\n    <b>there</b></div>", "<div>Hello\n\n    <b>there</b></div>"],
  [
    "removes scripts, styles and frames, and keeps only the text of forms, links and images",
    `<div style="position:fixed" onclick="a()">Hello<script>a()</script><style>p{}</style><iframe src="/"></iframe><form action="/x"><input name="a">
<a href="javascript:a()">one</a><a href="/settings">two</a></form><img src="/api/files/1" alt="three"><object data="/x"></object></div>`,
    /^<div>Hello\s*onetwothree<\/div>$/,
  ],
])("%s", (_, mail, expected) => {
  const shown = renderMail(mail);
  // Strings must match exactly, while a regular expression allows for whitespace left between
  // removed tags.
  if (typeof expected === "string") expect(shown).toBe(expected);
  else expect(shown).toMatch(expected);
});

test("decodes URL-safe base64, and throws if the text is invalid or empty", () => {
  // The `_` must become `/` before `atob` accepts the input, and the Cyrillic letters come out
  // right only if the bytes are read as UTF-8.
  expect(decodeMailHtml("0J_RgNC40LLRltGC")).toBe("Привіт");
  expect(() => decodeMailHtml("***")).toThrow(/character/i);
  expect(() => decodeMailHtml("")).toThrow("reading error");
});

test("links within an email are corrected without blocking the page if many tags are not closed", () => {
  // Gives 600,000 characters without a single `>`. If a match could run past the next `<`, each of
  // the 200,000 starts would scan the rest again.
  const unclosed = "<a ".repeat(200_000);
  const start = performance.now();
  expect(fixAnchors(`<a class="x" href="#part">${unclosed}`)).toBe(`<a class="x" href="about:srcdoc#part">${unclosed}`);
  expect(performance.now() - start).toBeLessThan(1000);
});
