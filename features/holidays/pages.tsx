/*
 * Builds the holiday pages from the section and its form, using the common dictionary pages.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { HolidaysForm } from "./HolidaysForm.tsx";
import { holidays } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(holidays, { Form: HolidaysForm });
