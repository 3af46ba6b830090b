import type { ComponentType } from "react";
import type { RecordFormProps } from "../section/RecordFormPage.tsx";
import type { Section } from "../section/section.ts";
import { sectionPages, type SectionPages } from "../section/sectionPages.tsx";
import { DictionaryForm } from "./DictionaryForm.tsx";
import { DictionaryListPage } from "./DictionaryListPage.tsx";
import type { DictionaryEntry } from "./useOwnOrder.tsx";

type OwnPages<T extends DictionaryEntry> = {
  /** The list page with what only this dictionary has. */
  List?: ComponentType;
  /** The form, likewise. */
  Form?: ComponentType<RecordFormProps<T>>;
};

/** The pages of a dictionary: one list, and a form with name and note. */
export function dictionaryPages<T extends DictionaryEntry>(
  section: Section<T>,
  { List = () => <DictionaryListPage of={section} />, Form = DictionaryForm }: OwnPages<T> = {},
): SectionPages {
  return sectionPages(section, { List, Form });
}
