/*
 * Builds the pages of the departments section from the shared dictionary pages, using this
 * feature's own list and form.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { DepartmentsForm } from "./DepartmentsForm.tsx";
import { DepartmentsList } from "./DepartmentsList.tsx";
import { departments } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(departments, { List: DepartmentsList, Form: DepartmentsForm });
