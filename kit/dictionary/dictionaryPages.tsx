import type { ComponentType } from "react";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";
import { DictionaryForm } from "./DictionaryForm.tsx";
import { DictionaryFormPage, type DictionaryFormPageProps } from "./DictionaryFormPage.tsx";
import { DictionaryListPage } from "./DictionaryListPage.tsx";
import { DictionaryRoot } from "./DictionaryRoot.tsx";

type OwnPages<T extends DictionaryEntry> = {
  /** The list page with what only this dictionary has. */
  List?: ComponentType<{ dictionary: Dictionary<T> }>;
  /** The form, likewise. */
  Form?: DictionaryFormPageProps<T>["form"];
};

export type DictionaryPages = Record<"Root" | "List" | "Create" | "Edit", ComponentType>;

/** The pages of a dictionary, under the names by which its descriptor loads them. */
export function dictionaryPages<T extends DictionaryEntry>(
  dictionary: Dictionary<T>,
  { List = DictionaryListPage, Form = DictionaryForm }: OwnPages<T> = {},
): DictionaryPages {
  return {
    Root: () => <DictionaryRoot dictionary={dictionary} />,
    List: () => <List dictionary={dictionary} />,
    Create: () => <DictionaryFormPage dictionary={dictionary} form={Form} isNew />,
    Edit: () => <DictionaryFormPage dictionary={dictionary} form={Form} />,
  };
}
