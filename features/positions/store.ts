/*
 * Declares the positions section, from which the pages and select fields are made.
 */
import { position } from "#common/records/position.ts";
import { declareSection } from "#kit/section/section.ts";

export const positions = declareSection({
  key: "positions",
  record: position,
  module: "hr",
  skipsListReload: true,
});
