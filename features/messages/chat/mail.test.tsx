import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { ForeignHtml } from "#kit/markdown/ForeignHtml.tsx";
import { decodeMailHtml, pickMailBody } from "./mail.ts";

const renderMail = (mail: string) => {
  const body = pickMailBody(mail, "its text");
  return "text" in body ? body.text : renderToStaticMarkup(<ForeignHtml html={body.html} firstOf={["div", "p"]} />);
};

test.each([
  ["a whole page", "<html><body><p>Hello</p></body></html>", "its text"],
  ["a fragment", '<div dir="rtl">Hello</div><div>On Monday you wrote</div>', "<div>Hello</div>"],
  ["a fragment without blocks", "<b>Hello</b> there", "<b>Hello</b> there"],
  ["a plain text", "1 < 2,\n\n    Hello", "1 < 2,\n\n    Hello"],
  ["a blank line and an indent", "<div>Hello\n\n    <b>there</b></div>", "<div>Hello\n\n    <b>there</b></div>"],
  [
    "active content",
    `<div style="position:fixed" onclick="a()">Hello<script>a()</script><style>p{}</style><iframe src="/"></iframe><form action="/x"><input name="a">
<a href="javascript:a()">one</a><a href="/settings">two</a></form><img src="/api/files/1" alt="three"><object data="/x"></object></div>`,
    /^<div>Hello\s*onetwothree<\/div>$/,
  ],
])("%s", (_, mail, expected) => {
  const shown = renderMail(mail);
  if (typeof expected === "string") expect(shown).toBe(expected);
  else expect(shown).toMatch(expected);
});

test("decodes URL-safe base64 and rejects everything else", () => {
  expect(decodeMailHtml("0J_RgNC40LLRltGC")).toBe("Привіт");
  expect(() => decodeMailHtml("***")).toThrow(/character/i);
  expect(() => decodeMailHtml("")).toThrow("reading error");
});
