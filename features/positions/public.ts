import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { positions } from "./store.ts";

export const { useList: usePositionsList } = positions.hooks;
export const { SingleSelectField: PositionsSingleSelectField, MultiSelectField: PositionsMultiSelectField } = sectionPickers(positions);
