/*
 * Converts HTML `img` elements into image blocks, and image blocks into HTML, Markdown and email
 * markup. An embedded data URL is registered as a pending upload, while the document gets an empty
 * source; `ImageEditing` then finds the upload by element id and fills in the source.
 */
import { newId } from "#common/document/ids.ts";
import type { Exchange } from "../../exchange/exchange.ts";
import { isLocalUrl } from "../../media/links.ts";
import { fitToMaxSizes, readSize, sizeOf, type Size } from "../../media/sizes.ts";
import { alignOf, attributes, flexAlignOf, markdownImage, metaAttributes } from "../../media/writing.ts";
import { registerUpload } from "./pendingUploads.ts";
import { emptyFrameSize } from "./index.ts";

export const maxImageSize: Size = { width: 650, height: 550 };

function readImage(node: HTMLElement) {
  const text = (name: string) => node.getAttribute(name) ?? "";
  const src = text("src");
  // Created before the element, because the same id has to link the pending upload with it.
  const id = newId();
  if (/^\s*data:image\//i.test(src)) registerUpload(id, { preview: src, name: text("alt"), isPasted: true });
  // Sizes equal to `emptyFrameSize` count as not chosen yet: `sizesFor` replaces them with the
  // proportions of the uploaded image.
  const sizes = fitToMaxSizes(readSize(node, emptyFrameSize), maxImageSize);
  // Counterpart of the attribute that `toHtml` writes; `getAttribute` ignores the case of names on
  // HTML elements.
  const fit = node.getAttribute("objectFit") ?? "contain";
  // Data URLs contain whole images, which do not belong into the document.
  const srcSet = /\bdata:/i.test(text("srcset")) ? "" : text("srcset");
  return { id, props: { src: isLocalUrl(src) ? "" : src, alt: text("alt"), srcSet, fit, sizes } };
}

export const imageExchange: Exchange = {
  readers: { IMG: readImage },
  toHtml({ props = {} }, meta) {
    const { src, alt, fit } = props;
    const imageAttributes = attributes({ ...metaAttributes(meta), src, alt, ...sizeOf(props), objectFit: fit });
    // Nesting becomes a margin of 20 pixels per level, so depth 2 gives 40px.
    return `<div style="margin-left: ${20 * meta.depth}px; display: flex; width: 100%; justify-content: ${flexAlignOf(meta)};">
        <img ${imageAttributes}/>
        </div>`;
  },
  toMarkdown: ({ props }) => markdownImage(props?.alt, props?.src),
  toEmail({ props = {} }, meta) {
    const style = `margin: 0 auto; object-fit:${String(props.fit || "contain")};`;
    const imageAttributes = attributes({
      "data-meta-align": alignOf(meta),
      style,
      "data-meta-depth": meta.depth,
      src: props.src,
      alt: props.alt,
      ...sizeOf(props),
    });
    return `
          <table style="width:100%;">
            <tbody style="width:100%;">
              <tr>
                <td style="margin-left: ${20 * meta.depth}px; display: flex; width: 100%; justify-content: ${flexAlignOf(meta)}; margin-top: 1rem;">
                    <img ${imageAttributes} />
                </td>
              </tr>
            </tbody>
          </table>
        `;
  },
};
