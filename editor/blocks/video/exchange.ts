/*
 * Reads videos from HTML and writes them as HTML, Markdown and email. Reading limits the size and
 * collects the playback settings, which the HTML export turns back into attributes. Emails contain
 * no player but a poster image with a play icon, linked to the video.
 */
import type { Exchange } from "../../exchange/exchange.ts";
import type { Properties } from "#common/document/types.ts";
import { safeUrl } from "../../rendering/safeUrl.ts";
import { isLocalUrl } from "../../media/links.ts";
import { fitToMaxSizes, readSize, sizeOf, type Size } from "../../media/sizes.ts";
import { attribute, attributes, flexAlignOf, markdownImage, metaAttributes } from "../../media/writing.ts";

/**
 * Limits imported videos here and resizing in `VideoEditing`.
 */
export const maxVideoSize: Size = { width: 650, height: 550 };

/** Playback settings: HTML attribute and document property. */
const settings = { controls: "controls", loop: "loop", muted: "muted", autoplay: "autoPlay" };

function readVideo(node: HTMLElement) {
  const text = (name: string) => node.getAttribute(name) ?? undefined;
  // The element's own attribute takes precedence over its first `source` child.
  const src = text("src") ?? node.querySelector("source")?.getAttribute("src");
  // A local address, or one that `safeUrl` rejects, is dropped. The block itself is kept, and the
  // editor then shows its placeholder.
  const canReadersOpen = !!src && !isLocalUrl(src) && !!safeUrl(src);
  // Undefined entries are filtered out below, so a missing attribute leaves no property behind.
  const ownProps = { src: canReadersOpen ? src : undefined, srcSet: text("srcset"), bgColor: text("bgcolor") };
  // Playback settings follow the HTML rule that presence counts: both `loop` and `loop="true"` are
  // read as true.
  return {
    props: {
      ...Object.fromEntries(Object.entries(ownProps).filter(([, value]) => value !== undefined)),
      sizes: fitToMaxSizes(readSize(node, { width: 650, height: 500 }), maxVideoSize),
      fit: text("objectFit") ?? "cover",
      settings: Object.fromEntries(Object.entries(settings).map(([name, setting]) => [setting, node.hasAttribute(name)])),
    },
  };
}

/**
 * Absolutely positioned, so it depends on the link in `toEmail` being `position: relative` to
 * appear centred over the poster.
 */
const playIcon = `<svg viewBox="0 0 24 24" width="50" height="50" style="position: absolute; top: 50%; left: 50%; transform: translate(-50%, -50%); pointer-events: none;"><circle cx="12" cy="12" r="10" fill="rgba(0, 0, 0, 0.6)"/><polygon points="10,8 16,12 10,16" fill="#ffffff"/></svg>`;

export const videoExchange: Exchange = {
  readers: { VIDEO: readVideo },
  toHtml({ props = {} }, meta) {
    const playback = props.settings as Properties | undefined;
    // Each enabled setting brings its own leading space, because the results are appended directly
    // to the other attributes. With `loop` and `autoPlay` set, this yields ` loop="true"` and `
    // autoplay="true"`.
    const enabled = Object.entries(settings).flatMap(([name, setting]) => (playback?.[setting] === true ? [` ${name}="true"`] : []));
    const mainAttributes = attributes({ ...metaAttributes(meta), src: safeUrl(props.src), ...sizeOf(props) });
    return `<div style="margin-left: ${20 * meta.depth}px; display: flex; width: 100%; justify-content:${flexAlignOf(meta)}"><video ${mainAttributes}${enabled.join("")} style="margin: 0 auto;" ${attribute("objectFit", props.fit)}/></div>`;
  },
  toMarkdown: ({ props }) => markdownImage(props?.src, safeUrl(props?.src)),
  toEmail({ props = {} }, meta) {
    const { width, height } = sizeOf(props);
    // In emails, each level is indented by a single pixel.
    const cellStyle = `margin-left: ${meta.depth}px; display: flex; width: 100%; justify-content:${flexAlignOf(meta)}; padding: 1rem 0rem; position: relative;`;
    // The link repeats the size of the image, so the area keeps its shape and grey background even
    // if the poster does not load.
    const linkStyle = `display: block; position: relative; width: ${width}px; height: ${height}px; background: #999999; min-height: 300px; border-radius: 12px; border: none; overflow: hidden;`;
    const { fit } = props;
    const posterAttributes = attributes({
      ...metaAttributes(meta),
      src: safeUrl(props.poster),
      width,
      height,
      objectfit: fit,
      alt: "Poster",
    });
    const style = attribute("style", `object-fit: ${String(fit ?? "")}; height: 100%;`);
    return `<table style="width: 100%;"><tbody style="width: 100%;"><tr><td style="${cellStyle}"><a ${attribute("href", safeUrl(props.src))} target="_blank" rel="noreferrer noopener" style="${linkStyle}"><img ${posterAttributes} ${style}/>${playIcon}</a></td></tr></tbody></table>`;
  },
};
