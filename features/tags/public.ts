import { tags } from "./store.ts";

export { TagsMultiSelectField, TagsSingleSelectField } from "./pickers.tsx";
export { TagChip, TagsViewBox } from "./TagChip.tsx";
export const { useList: useTagsList, useItem: useTag } = tags.hooks;
