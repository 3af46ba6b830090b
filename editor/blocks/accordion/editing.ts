/*
 * Combines what the editor needs for accordions: conversion from and to HTML, buttons in headings,
 * and key handling.
 */
import type { BlockEditing } from "../editing.ts";
import { accordionExchange } from "./exchange.ts";
import { heading } from "./items.ts";
import { accordionKeys } from "./keys.ts";
import { ItemTools } from "./ItemTools.tsx";

export const accordionEditing: BlockEditing = {
  ...accordionExchange,
  controls: { [heading]: ItemTools },
  plugins: () => [accordionKeys()],
};
