/*
 * Derives the field for selecting several groups from the section's declaration.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { groups } from "./store.ts";

export const { MultiSelectField: GroupsMultiSelectField } = sectionPickers(groups);
