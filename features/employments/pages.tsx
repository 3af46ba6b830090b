import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { employments } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(employments, {
  // a copy is a new entry that begins with the words of another one
  Form: ({ mode, item, ...props }) =>
    mode === "copy" && item ? (
      <DictionaryForm {...props} mode="create" presets={{ name: item.name, note: item.note }} sends="all" />
    ) : (
      <DictionaryForm {...props} mode={mode} item={item} sends="all" />
    ),
});
