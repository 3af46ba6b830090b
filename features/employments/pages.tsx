import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { employments } from "./store.ts";

export const { Root, List, Create, Edit } = dictionaryPages(employments, {
  Form: (props) => <DictionaryForm {...props} sends="all" copiesQuietly />,
});
