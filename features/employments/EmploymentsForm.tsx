import type { Employment } from "#common/records/employment.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";

/** A copy opens as a new record with presets. Unlike with the mode "copy", it has no draft or unsaved changes until the user edits it. */
export const EmploymentsForm = ({ mode, item, ...props }: RecordFormProps<Employment>) =>
  mode === "copy" && item ? (
    <DictionaryForm {...props} mode="create" presets={{ name: item.name, note: item.note }} alwaysSent="all" />
  ) : (
    <DictionaryForm {...props} mode={mode} item={item} alwaysSent="all" />
  );
