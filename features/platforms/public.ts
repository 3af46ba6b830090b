/*
 * Gathers what other features can import from platforms: select fields, the publication row, the
 * publication list and the list hook.
 */
import { platforms } from "./store.ts";

export { PlatformsMultiSelectField, PlatformsSingleSelectField } from "./pickers.ts";
export { PlatformsGroupFieldRow } from "./PlatformsGroupFieldRow.tsx";
export { PlatformsSimpleListBox } from "./PlatformsSimpleListBox.tsx";
/**
 * Renamed, because `useList` alone would not tell which section it belongs to.
 */
export const { useList: usePlatformsList } = platforms.hooks;
