import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { questions } from "../store.ts";
import { QuestionsPicker } from "./QuestionsPicker.tsx";

type QuestionSelectFieldProps = Pick<SelectFieldOptions, "label" | "markDirty" | "required" | "disabled" | "allowClear" | "className"> & {
  name?: string;
  /** Returns the questions to exclude. Called when the dialog opens. */
  getExcludedIds?: () => Id[];
};

export const pickerDialog = { maxWidth: "lg", fullWidth: true } as const;

/** Selects a question from the question bank. */
export function QuestionSelectField({ name = "question", getExcludedIds, ...props }: QuestionSelectFieldProps) {
  const { t } = useTranslation("quizzes.questions");
  const { get } = questions.hooks.useOperations();
  const text = (part: string) => t(`quizzes.questions:components.singleSelectField.${part}`);
  return (
    <SelectModalField
      {...props}
      fieldName={name}
      placeholder={text("placeholder")}
      dialogTitle={text("dialogTitle")}
      dialogProps={pickerDialog}
      getSelectedName={(id) => get(id)?.name}
      dialogComponent={({ onSelect }) => (
        <QuestionsPicker value={[]} exclude={getExcludedIds?.()} onSelect={([id]) => id && onSelect?.(id)} />
      )}
    />
  );
}
