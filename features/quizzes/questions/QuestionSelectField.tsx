/*
 * Selects a single question through a dialog instead of a preloaded list. The dialog shows the
 * general picker for questions, which works with lists of ids, and this field adapts it: it starts
 * with no selection and passes on the first id chosen. An empty selection is ignored.
 */
import type { Id } from "#common/api.ts";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { QuizzesQuestionsSingleSelectField } from "../pickers.tsx";
import { QuestionsPicker } from "./QuestionsPicker.tsx";

type QuestionSelectFieldProps = Pick<SelectFieldOptions, "label" | "markDirty" | "required" | "disabled" | "allowClear" | "className"> & {
  name?: string;
  /** Returns the questions to exclude. Called when the dialog opens. */
  getExcludedIds?: () => Id[];
};

/**
 * Declared outside the component, so the field gets the same object on each render.
 */
export const pickerDialog = { maxWidth: "lg", fullWidth: true } as const;

/** Selects a question from the question bank. */
export const QuestionSelectField = ({ name = "question", label = "", getExcludedIds, ...props }: QuestionSelectFieldProps) => (
  <QuizzesQuestionsSingleSelectField
    {...props}
    {...{ name, label }}
    autoload={false}
    dialogProps={pickerDialog}
    dialogComponent={({ onSelect }) => (
      <QuestionsPicker value={[]} exclude={getExcludedIds?.()} onSelect={([id]) => id && onSelect?.(id)} />
    )}
  />
);
