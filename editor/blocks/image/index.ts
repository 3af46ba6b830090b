/*
 * Defines the image block as a void element drawn by `Image`. New blocks have no source, and their
 * default frame size tells `sizesFor` that it may still adopt the image's proportions.
 */
import { ImageRegular } from "@fluentui/react-icons";
import type { Size } from "../../media/sizes.ts";
import type { BlockKind } from "../kind.ts";
import { Image } from "./Image.tsx";

/** Size of the frame without an image. */
export const emptyFrameSize: Size = { width: 650, height: 500 };

/** Uploaded or external image. */
export const image: BlockKind = {
  type: "Image",
  name: "image",
  icon: ImageRegular,
  root: "image",
  elements: { image: { content: "void", Component: Image } },
  create: () => ({ props: { src: null, alt: null, srcSet: null, bgColor: null, fit: "contain", sizes: emptyFrameSize } }),
};
