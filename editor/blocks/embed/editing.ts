/*
 * Combines what the editor needs for embeds: conversion, the control that replaces the reader's
 * view, menu entries and the `fillKey` plugin.
 */
import type { BlockEditing } from "../editing.ts";
import { fillKey } from "../../media/fillKey.ts";
import { EmbedEditing } from "./EmbedEditing.tsx";
import { EmbedOptions } from "./EmbedOptions.tsx";
import { embedExchange } from "./exchange.ts";

export const embedEditing: BlockEditing = {
  ...embedExchange,
  controls: { embed: EmbedEditing },
  Options: EmbedOptions,
  plugins: () => [fillKey("embed")],
};
