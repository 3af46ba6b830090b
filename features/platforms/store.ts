/*
 * Declares the platforms section, the single object from which the pages, select fields and hooks
 * of this feature are made.
 */
import { platform } from "#common/records/platform.ts";
import { declareSection } from "#kit/section/section.ts";

export const platforms = declareSection({
  key: "platforms",
  record: platform,
  module: "recruiting",
  counts: ["candidatesCount", "vacanciesCount"],
  skipsListReload: true,
  savedAs: "platforms.common.list",
});
