/*
 * Combines what the editor needs for image blocks: conversion from and to other formats, the
 * component that handles uploading and resizing, the options, the delete control and the plugins.
 */
import { fillKey } from "../../media/fillKey.ts";
import { MediaOptions } from "../../media/MediaOptions.tsx";
import type { BlockEditing } from "../editing.ts";
import { DeleteImage } from "./DeleteImage.tsx";
import { imageExchange } from "./exchange.ts";
import { ImageEditing } from "./ImageEditing.tsx";
import { imagePlugin } from "./imagePlugin.ts";

export const imageEditing: BlockEditing = {
  ...imageExchange,
  controls: { image: ImageEditing },
  Options: MediaOptions,
  Delete: DeleteImage,
  plugins: () => [imagePlugin(), fillKey("image")],
};
