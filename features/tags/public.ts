export { TagsMultiSelectField, TagsSingleSelectField } from "./pickers.tsx";
export { TagChip, TagsViewBox } from "./TagChip.tsx";
