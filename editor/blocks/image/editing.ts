import { fillKey } from "../../media/fillKey.ts";
import { MediaOptions } from "../../media/MediaOptions.tsx";
import type { BlockEditing } from "../editing.ts";
import { DeleteImage } from "./DeleteImage.tsx";
import { imageExchange } from "./exchange.ts";
import { ImageEditing } from "./ImageEditing.tsx";
import { pictures } from "./pictures.ts";

export const imageEditing: BlockEditing = {
  ...imageExchange,
  controls: { image: ImageEditing },
  Options: MediaOptions,
  Delete: DeleteImage,
  plugins: () => [pictures(), fillKey("image")],
};
