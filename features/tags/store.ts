/*
 * Declares the section from which the tag pickers are built.
 */
import { tag } from "#common/records/tag.ts";
import { declareSection } from "#kit/section/section.ts";

export const tags = declareSection({ key: "tags", record: tag });
