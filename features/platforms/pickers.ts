import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { platforms } from "./store.ts";

export const { SingleSelectField: PlatformsSingleSelectField, MultiSelectField: PlatformsMultiSelectField } = dictionaryPickers(platforms);
