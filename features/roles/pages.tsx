import { DictionaryFormPage } from "#kit/dictionary/DictionaryFormPage.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { DictionaryRoot } from "#kit/dictionary/DictionaryRoot.tsx";
import { RolesForm } from "./RolesForm.tsx";
import { rolesDictionary as dictionary } from "./store.ts";

export const RolesRouteRoot = () => <DictionaryRoot dictionary={dictionary} />;
export const RolesListPage = () => <DictionaryListPage dictionary={dictionary} />;
export const RolesCreatePage = () => <DictionaryFormPage dictionary={dictionary} form={RolesForm} isNew />;
export const RolesEditPage = () => <DictionaryFormPage dictionary={dictionary} form={RolesForm} />;
