import { ImageRegular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { Image } from "./Image.tsx";

/** A picture from the author's device or from another page. */
export const image: BlockKind = {
  type: "Image",
  name: "image",
  icon: ImageRegular,
  root: "image",
  elements: { image: { content: "void", Part: Image } },
  create: () => ({ props: { src: null, alt: null, srcSet: null, bgColor: null, fit: "contain", sizes: { width: 650, height: 500 } } }),
};
