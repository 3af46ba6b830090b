import i18next from "i18next";
import { Suspense, type ComponentProps, type ReactNode } from "react";
import Markdown, { type Components, type Options } from "react-markdown";
import { Link } from "react-router";
import rehypeSanitize from "rehype-sanitize";
import remarkBreaks from "remark-breaks";
import { gfmFromMarkdown } from "mdast-util-gfm";
import { gfm } from "micromark-extension-gfm";
import { lazyNamed } from "#core/lazy.ts";
import { textOf } from "../text/textOf.ts";
import { allowedHtml } from "./allowed.ts";
import { scrollToAnchor } from "./scrollToAnchor.ts";
import { completeUrl, isExternalUrl, isSafeUrl } from "./safety.ts";

const PlainCode = ({ code }: { code: string }) => <code>{code}</code>;
const noDelay = 0;
// `PlainCode` replaces it if loading fails.
const HighlightedCode = lazyNamed(() => import("./HighlightedCode.tsx"), "HighlightedCode", noDelay, PlainCode);

/**
 * Converts links to images on Google Drive, such as "https://drive.google.com/file/d/a1/view", to the images themselves. A query after "view"
 * stays in the URL.
 */
export const showDrivePictures = (text: string) =>
  text.replace(/(https:\/\/drive\.google\.com)\/file\/d\/([^/\s]+)\/view\.*/g, "$1/thumbnail?id=$2&sz=w1000");

/** Converts "helloWorld, again" to "hello-world-again". */
export const toAnchor = (title: string) => (title.match(/\p{Lu}*[\p{Ll}\p{M}\p{Lo}]+|\p{Lu}+|\p{N}+/gu) ?? []).join("-").toLowerCase();

const heading = (Tag: "h1" | "h2" | "h3" | "h4" | "h5" | "h6") =>
  function Heading({ children }: { children?: ReactNode }) {
    // A heading with several formats has several children. The first one becomes the anchor: "what-helps" for "**What helps**, mostly".
    const [firstChild] = [children].flat();
    return <Tag id={toAnchor(textOf(firstChild))}>{children}</Tag>;
  };

function Anchor({ href, children, title, id }: ComponentProps<"a">) {
  // Unsafe URLs have been removed, so that only the text remains.
  if (!href) return children;
  const isExternal = isExternalUrl(href);
  if (href.startsWith("/") && !isExternal)
    return (
      <Link to={href} title={title}>
        {children}
      </Link>
    );
  const newTabProps = isExternal ? { target: "_blank", rel: "noopener noreferrer" } : {};
  return (
    <a href={href} title={title} id={id} onClick={href.startsWith("#") ? scrollToAnchor : undefined} {...newTabProps}>
      {children}
    </a>
  );
}

function Code({ className = "", children }: ComponentProps<"code">) {
  const language = /language-(\S+)/.exec(className)?.[1];
  if (!language) return <code>{children}</code>;
  const code = textOf(children).replace(/\n$/, "");
  return (
    <Suspense fallback={<PlainCode code={code} />}>
      <HighlightedCode code={code} language={language} />
    </Suspense>
  );
}

const components: Components = {
  h1: heading("h1"),
  h2: heading("h2"),
  h3: heading("h3"),
  h4: heading("h4"),
  h5: heading("h5"),
  h6: heading("h6"),
  a: Anchor,
  code: Code,
  // Checkbox of a task list. Its label only says whether the task is done, because the task's text follows.
  input: ({ checked }) => <input type="checkbox" disabled checked={!!checked} aria-label={checked ? "☑" : "☐"} />,
  img: ({ node: _, ...picture }) => <img alt="" loading="lazy" {...picture} />,
  table: ({ children }) => (
    <div className="overflow-x-auto">
      <table>{children}</table>
    </div>
  ),
};

/** Enables tables, task lists, footnotes and plain URLs. Replaces `remark-gfm`, which would also load a markdown serializer. */
function enableExtensions(this: { data: () => object }) {
  const data: { micromarkExtensions?: unknown[]; fromMarkdownExtensions?: unknown[] } = this.data();
  (data.micromarkExtensions ??= []).push(gfm());
  (data.fromMarkdownExtensions ??= []).push(gfmFromMarkdown());
}

type Node = { type: string; children?: Node[] };

/** Displays HTML tags as text. */
const tagsAsText = () =>
  function convert(node: Node): void {
    if (node.type === "raw") node.type = "text";
    for (const child of node.children ?? []) convert(child);
  };

type RenderedMarkdownProps = {
  text: string;
  /** Plugins that parse HTML tags. */
  tagPlugins?: Options["rehypePlugins"];
};

export const RenderedMarkdown = ({ text, tagPlugins }: RenderedMarkdownProps) => (
  <Markdown
    remarkRehypeOptions={{ footnoteLabel: i18next.t("core:components.markdownViewer.footnotes") }}
    remarkPlugins={[enableExtensions, remarkBreaks]}
    rehypePlugins={[...(tagPlugins ?? [tagsAsText]), [rehypeSanitize, allowedHtml]]}
    urlTransform={(url) => (isSafeUrl(url) ? completeUrl(url) : undefined)}
    components={components}
  >
    {showDrivePictures(text)}
  </Markdown>
);
