/*
 * Offers other features the select fields for positions, named after the section.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { positions } from "./store.ts";

export const { SingleSelectField: PositionsSingleSelectField, MultiSelectField: PositionsMultiSelectField } = sectionPickers(positions);
