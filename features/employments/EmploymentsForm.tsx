import type { Employment } from "#common/records/employment.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";

/** A copy is a new record with the values of another one. */
export const EmploymentsForm = ({ mode, item, ...props }: RecordFormProps<Employment>) =>
  mode === "copy" && item ? (
    <DictionaryForm {...props} mode="create" presets={{ name: item.name, note: item.note }} alwaysSent="all" />
  ) : (
    <DictionaryForm {...props} mode={mode} item={item} alwaysSent="all" />
  );
