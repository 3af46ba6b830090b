/*
 * Builds the section's five pages from its store, with one form component for the pages that need
 * it.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { FieldGroupsForm } from "./FieldGroupsForm.tsx";
import { FieldGroupsList } from "./FieldGroupsList.tsx";
import { fields } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(fields, { List: FieldGroupsList, Form: FieldGroupsForm });
