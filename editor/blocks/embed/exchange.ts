/*
 * Reads frames in HTML as embeds, and writes embeds as a frame in HTML or through `markdownImage`
 * in Markdown.
 */
import type { Exchange } from "../../exchange/exchange.ts";
import { safeUrl } from "../../rendering/safeUrl.ts";
import { playerUrl, linkTargetOf } from "../../media/links.ts";
import { readSize, sizeOf } from "../../media/sizes.ts";
import { attributes, flexAlignOf, markdownImage, metaAttributes } from "../../media/writing.ts";

export const embedExchange: Exchange = {
  readers: {
    IFRAME(node) {
      const url = URL.parse(node.getAttribute("src") ?? "");
      // Relative and malformed addresses cannot be parsed without a base and give null. Others,
      // such as "data:" addresses, fail the check of the protocol.
      if (!url || !/^https?:$/.test(url.protocol)) return undefined;
      const { href, hostname } = url;
      // The provider is not resolved here: the host name serves as its type, and the full address
      // as both id and link.
      return { props: { provider: { type: hostname, id: href, url: href }, sizes: readSize(node, { width: 650, height: 400 }) } };
    },
  },
  toHtml({ props }, meta) {
    const target = linkTargetOf(props);
    const src = target && playerUrl(target);
    const frame = attributes({ ...metaAttributes(meta), src, ...sizeOf(props) });
    return `<div style="margin-left: ${20 * meta.depth}px; display: flex; width: 100%; justify-content:${flexAlignOf(meta)}"><iframe ${frame}></iframe></div>`;
  },
  toMarkdown({ props }) {
    const { type, url } = linkTargetOf(props) ?? {};
    return markdownImage(type, safeUrl(url));
  },
};
