/*
 * Gives other features the holiday view box and a multi-select field.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { holidays } from "./store.ts";

export { HolidaysViewBox } from "./HolidaysViewBox.tsx";
export const { MultiSelectField: HolidaysMultiSelectField } = sectionPickers(holidays);
