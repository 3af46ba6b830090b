/*
 * Combines the store, the list and the form of templates into the page components of the section.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { templates } from "./store.ts";
import { TemplatesForm } from "./TemplatesForm.tsx";
import { TemplatesList } from "./TemplatesList.tsx";

export const { Root, List, Create, View, Edit } = dictionaryPages(templates, { List: TemplatesList, Form: TemplatesForm });
