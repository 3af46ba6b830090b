import { ImageRegular } from "@fluentui/react-icons";
import type { Size } from "../../media/sizes.ts";
import type { BlockKind } from "../kind.ts";
import { Image } from "./Image.tsx";

/** The frame of a picture that is still to come. */
export const newFrame: Size = { width: 650, height: 500 };

/** A picture from the author's device or from another page. */
export const image: BlockKind = {
  type: "Image",
  name: "image",
  icon: ImageRegular,
  root: "image",
  elements: { image: { content: "void", Part: Image } },
  create: () => ({ props: { src: null, alt: null, srcSet: null, bgColor: null, fit: "contain", sizes: newFrame } }),
};
