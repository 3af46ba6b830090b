import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { positions } from "./store.ts";

export const { useList: usePositionsList } = positions.hooks;
export const { SingleSelectField: PositionsSingleSelectField, MultiSelectField: PositionsMultiSelectField } = dictionaryPickers(positions);
