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

type Tree = Parameters<typeof toJsxRuntime>[0];
const [parse, clean] = [rehypeRaw() as (tree: object, file: object) => Tree, rehypeSanitize(allowed) as (tree: Tree) => Tree];

/** HTML that came from outside, with its formatting and nothing else. */
export const ForeignHtml = ({ html }: { html: string }) =>
  toJsxRuntime(clean(parse({ type: "root", children: [{ type: "raw", value: html }] }, {})), { Fragment, jsx, jsxs, components });
