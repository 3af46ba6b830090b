import { toJsxRuntime, type Components } from "hast-util-to-jsx-runtime";
import type { ComponentProps } from "react";
import { Fragment, jsx, jsxs } from "react/jsx-runtime";
import rehypeRaw from "rehype-raw";
import rehypeSanitize from "rehype-sanitize";
import { allowedForeign } from "./allowed.ts";
import { scrollToAnchor } from "./scrollToAnchor.ts";
import { isExternalUrl } from "./safety.ts";

const isContactUrl = (url: string) => /^(mailto|tel):/i.test(url);

/**
 * Link in external content, to another site, a contact or an anchor in the same text. Relative URLs are removed, because they would refer to
 * the client.
 */
function Anchor({ href = "", title, name, id = name, children }: ComponentProps<"a"> & { name?: string }) {
  if (isExternalUrl(href))
    return (
      <a id={id} href={href} title={title} target="_blank" rel="noopener noreferrer">
        {children}
      </a>
    );
  if (isContactUrl(href))
    return (
      <a id={id} href={href} title={title}>
        {children}
      </a>
    );
  if (href.startsWith("#"))
    return (
      <a id={id} href={`#${allowedForeign.clobberPrefix}${href.slice(1)}`} title={title} onClick={scrollToAnchor}>
        {children}
      </a>
    );
  return id ? <span id={id}>{children}</span> : <>{children}</>;
}

const componentsWith = (pictures: Record<string, string>): Partial<Components> => ({
  a: Anchor,
  input: () => null,
  img({ src = "", alt = "", title, width, height }: ComponentProps<"img">) {
    const url = String(src);
    const externalUrl = isExternalUrl(url) ? url : undefined;
    const source = Object.hasOwn(pictures, url) ? pictures[url] : externalUrl;
    return source ? <img alt={alt} src={source} {...{ title, width, height }} loading="lazy" referrerPolicy="no-referrer" /> : <>{alt}</>;
  },
});

type Tree = { type: "root"; children: { type: string; tagName?: string }[] };
const parse = rehypeRaw() as unknown as (tree: object, file: object) => Tree;
const clean = rehypeSanitize(allowedForeign) as unknown as (tree: Tree) => Parameters<typeof toJsxRuntime>[0];

type ForeignHtmlProps = {
  html: string;
  /** Renders only the first top-level element with one of these tags. Without a match, everything is rendered. */
  firstOf?: readonly string[] | undefined;
  /** Attached images by their URLs in the HTML. */
  pictures?: Record<string, string> | undefined;
};

/** Renders the text and formatting of external HTML. */
export function ForeignHtml({ html, firstOf = [], pictures = {} }: ForeignHtmlProps) {
  const tree = parse({ type: "root", children: [{ type: "raw", value: html }] }, {});
  const first = tree.children.find(({ tagName = "" }) => firstOf.includes(tagName));
  return toJsxRuntime(clean(first ? { ...tree, children: [first] } : tree), { Fragment, jsx, jsxs, components: componentsWith(pictures) });
}
