/*
 * Creates the platform select fields. `PlatformsGroupFieldRow` imports them from here because
 * `public.ts` re-exports that row, and importing it back would make a cycle.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { platforms } from "./store.ts";

export const { SingleSelectField: PlatformsSingleSelectField, MultiSelectField: PlatformsMultiSelectField } = sectionPickers(platforms);
