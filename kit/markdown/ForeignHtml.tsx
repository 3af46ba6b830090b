import { toJsxRuntime, type Components } from "hast-util-to-jsx-runtime";
import type { ComponentProps } from "react";
import { Fragment, jsx, jsxs } from "react/jsx-runtime";
import rehypeRaw from "rehype-raw";
import rehypeSanitize from "rehype-sanitize";
import { allowed } from "./allowed.ts";
import { isElsewhere } from "./safety.ts";

const isContact = (address: string) => /^(mailto|tel):/i.test(address);

/** What strangers write leads out of the client, or nowhere: an address without a site would be one of ours. */
const components: Partial<Components> = {
  a: ({ href = "", title, children }: ComponentProps<"a">) =>
    isElsewhere(href) || isContact(href) ? (
      <a href={href} title={title} target="_blank" rel="noopener noreferrer">
        {children}
      </a>
    ) : (
      <>{children}</>
    ),
  input: () => null,
  img: ({ src, alt = "", title, width, height }: ComponentProps<"img">) =>
    typeof src === "string" && isElsewhere(src) ? (
      <img alt={alt} {...{ src, title, width, height }} loading="lazy" referrerPolicy="no-referrer" />
    ) : (
      <>{alt}</>
    ),
};

type Tree = { type: "root"; children: { type: string; tagName?: string }[] };
const parse = rehypeRaw() as unknown as (tree: object, file: object) => Tree;
const clean = rehypeSanitize(allowed) as unknown as (tree: Tree) => Parameters<typeof toJsxRuntime>[0];

/** HTML that came from outside, with its formatting and nothing else. */
export function ForeignHtml({ html, firstOf = [] }: { html: string; firstOf?: readonly string[] }) {
  const tree = parse({ type: "root", children: [{ type: "raw", value: html }] }, {});
  const first = tree.children.find(({ tagName = "" }) => firstOf.includes(tagName));
  return toJsxRuntime(clean(first ? { ...tree, children: [first] } : tree), { Fragment, jsx, jsxs, components });
}
