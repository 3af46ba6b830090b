/*
 * Renders short texts to static HTML and compares the markup, and checks the functions that decide
 * how a text is treated. There are two markdown components: `TaggedMarkdown` parses HTML tags in
 * the text, and `RenderedMarkdown` displays them as text. `ForeignHtml` takes a page of HTML
 * instead.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { MemoryRouter } from "react-router";
import { expect, test } from "vitest";
import { ForeignHtml } from "./ForeignHtml.tsx";
import { RenderedMarkdown } from "./RenderedMarkdown.tsx";
import { escapeMarkdown, hasTags, isPlainText, isSafeUrl, isTooComplex } from "./safety.ts";
import { TaggedMarkdown } from "./TaggedMarkdown.tsx";

/**
 * Links within the app, such as "/users/1", are rendered by the router, which fails without a
 * surrounding router.
 */
const renderWith = (Markdown: typeof TaggedMarkdown, text: string) =>
  renderToStaticMarkup(
    <MemoryRouter>
      <Markdown text={text} />
    </MemoryRouter>,
  );
/**
 * Lets the text decide on the component, so the cases below cover both.
 */
const render = (text: string) => renderWith(hasTags(text) ? TaggedMarkdown : RenderedMarkdown, text);

test.each([
  ["# Hello World", '<h1 id="hello-world">Hello World</h1>'],
  ["## **What helps**, mostly", '<h2 id="what-helps"><strong>What helps</strong>, mostly</h2>'],
  ["### Що допоможе", '<h3 id="що-допоможе">Що допоможе</h3>'],
  ["one\ntwo", "<p>one<br/>\ntwo</p>"],
  ["<strong>Ann</strong><br/>left", "<p><strong>Ann</strong><br/>left</p>"],
  ["[Ann](#ann)", '<p><a href="#ann">Ann</a></p>'],
  ["```\na\n```", "<pre><code>a\n</code></pre>"],
  ["[Call](tel:+380671234567)", '<p><a href="tel:+380671234567">Call</a></p>'],
  ["[Ann](/users/1)", '<p><a href="/users/1" data-discover="true">Ann</a></p>'],
  ["[Site](www.example.com/a)", '<p><a href="https://www.example.com/a" target="_blank" rel="noopener noreferrer">Site</a></p>'],
  ["Https://a.test", '<p><a href="Https://a.test" target="_blank" rel="noopener noreferrer">Https://a.test</a></p>'],
  ["[Ann](ann@example.com)", '<p><a href="mailto:ann@example.com">Ann</a></p>'],
  ["[Ann](tel:0441234567)", '<p><a href="tel:0441234567">Ann</a></p>'],
  // Browsers read this as "//example.com".
  ['<a href="/\\example.com">Ann</a>', '<p><a href="/\\example.com" target="_blank" rel="noopener noreferrer">Ann</a></p>'],
])("%s", (text, html) => expect(render(text)).toBe(html));

test.each([
  ["What do you like, and why?", true],
  ["Що вам подобається: відповідь (коротка)…", true],
  ["What do you *like*?", false],
  ["See www.example.com", false],
  ["1. Why", false],
  ["one\ntwo", false],
])("%j is plain text, which rendering would not change: %s", (text, isPlain) => {
  expect(isPlainText(text)).toBe(isPlain);
  // Compares the answer with real rendering in both directions: a text counts as plain exactly if
  // its markup is the text itself in one paragraph.
  expect(render(text) === `<p>${text}</p>`).toBe(isPlain);
});

test.each([
  ["markdown", () => render("Ann[^1]\n\n[^1]: left")],
  ["a page", () => renderToStaticMarkup(<ForeignHtml html='Ann<a href="#n" name="back">1</a><p id="n">left<a href="#back">^</a></p>' />)],
])("footnotes in %s link to their note and back", (_, renderPage) => {
  // Rendered here rather than in the table, so that an error belongs to the test of its case.
  const page = renderPage();
  const links = [...page.matchAll(/href="#([^"]+)"/g)].map(([, id]) => id!);
  expect(links).toHaveLength(2);
  // The ids themselves are left open; they only have to match the links. In the page, the target
  // "back" is given as a `name`, so it has to become an `id`.
  for (const id of links) expect(page).toContain(`id="${id}"`);
});

test("sections of a page remain separate lines", () => {
  const page = "<section>Ann</section><address>Lviv</address>";
  expect(renderToStaticMarkup(<ForeignHtml html={page} />)).toBe(page);
});

test("tags are displayed as text if they are not parsed", () =>
  expect(renderWith(RenderedMarkdown, "<b>Ann</b> *left*")).toBe("<p>&lt;b&gt;Ann&lt;/b&gt; <em>left</em></p>"));

test("a text without tags renders the same with and without the HTML parser", () => {
  const text = "# A\n1 < 2 &amp; a\n\n- [x] b\n- c[^1]\n\n|d|e|\n|-|:-:|\n|~~f~~|https://example.com|\n\n[^1]: g";
  // Ensures that the sample is one that `render` would give to `RenderedMarkdown`. "1 < 2" must
  // not count as a tag.
  expect(hasTags(text)).toBe(false);
  expect(renderWith(RenderedMarkdown, text)).toBe(renderWith(TaggedMarkdown, text));
});

// Length alone does not decide: the paragraphs have 26,000 characters and pass, while the unclosed
// marks have 3,003 and do not.
test.each([
  ["quotes in quotes", "> ".repeat(60), true],
  ["marks without end", "_a*".repeat(1001), true],
  ["many paragraphs with marks", "**Who** came, and _when_\n\n".repeat(1000), false],
])("%s would block the page: %s", (_, text, isBlocking) => expect(isTooComplex(text)).toBe(isBlocking));

test("only links to files on Google Drive are converted to images", () => {
  const link = (host: string, id: string) => `https://${host}/file/d/${id}/view`;
  const html = render(`${link("drive.google.com", "a1")}?usp=sharing ${link("drive.google.com", "b2")} ${link("example.com", "c3")}`);
  // The query after "view" stays at the end of the URL.
  expect(html).toContain("https://drive.google.com/thumbnail?id=a1&amp;sz=w1000?usp=sharing");
  expect(html).toContain("https://drive.google.com/thumbnail?id=b2&amp;sz=w1000");
  expect(html).toContain(link("example.com", "c3"));
});

// Browsers ignore case in the scheme, spaces before it and line breaks within it, so the second
// "javascript:" case still is a script. In "files/a:b" the colon comes after a slash and does not
// end a scheme.
test.each([
  ["https://example.com", true],
  ["mailto:ann@example.com", true],
  ["tel:+380671234567", true],
  ["/users/1?tab=files#top", true],
  ["files/a:b", true],
  ["javascript:alert(1)", false],
  [" JaVa\nscript:alert(1)", false],
  ["data:text/html,<script>alert(1)</script>", false],
  ["vbscript:x", false],
  ["http://[", false],
])("URL %j is safe: %s", (url, isSafe) => expect(isSafeUrl(url)).toBe(isSafe));

test.each([
  "*Ann*",
  "_a_ `b` ~~c~~",
  "<b onclick=x>",
  "&amp;",
  "[Ann](https://example.com)",
  "www.example.com",
  "a@example.com",
  "# 1. - |x|",
  "\\*",
])("the name %j is displayed unchanged, in markdown and in HTML", (name) => {
  // "&" has to be replaced first, or the "&" of "&lt;" would be escaped again.
  const escaped = name.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");
  expect(render(`${escapeMarkdown(name)} left`)).toBe(`<p>${escaped} left</p>`);
  // Markdown is not parsed within a `div` block, so a backslash before a sign would be visible
  // there. The escaped name has to work in both places.
  expect(render(`<div>${escapeMarkdown(name)}</div>`)).toBe(`<div>${escaped}</div>`);
});
