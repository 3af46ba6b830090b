/*
 * Creates the role pages by combining the shared dictionary pages with the roles store and form.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { RolesForm } from "./RolesForm.tsx";
import { roles } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(roles, { Form: RolesForm });
