/*
 * Edits the labels of a grid's rows and columns as two lists inside the surrounding form. Both
 * lists use the same component, which connects the form's list at its path to the option editor
 * and renders one text field per entry. Errors of a list as a whole appear at the list, with a
 * text that the caller provides.
 */
import { CheckboxUnchecked20Regular, RadioButton20Regular } from "@fluentui/react-icons";
import { memo } from "react";
import { get, useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "../editors/DynamicOptionEditField.tsx";
import { useEditorList } from "../editors/useEditorList.ts";
import { CloneFormWrapper } from "../form/CloneFormWrapper.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import type { GridMode } from "./cells.ts";

type GridCreatorFieldProps = {
  /**
   * Only the row labels show its icon; the column list is rendered without a mode.
   */
  mode: GridMode;
  /** Path of the question. Defaults to the form itself. */
  parentName?: string;
  /**
   * Shown only while the list itself has an error, not for a single invalid label.
   */
  rowsErrorText?: string;
  columnsErrorText?: string;
};

const texts = "core:components.gridField.creator";

/** Editor for the rows and columns of a grid question. */
export function GridCreatorField({ mode, parentName, rowsErrorText, columnsErrorText }: GridCreatorFieldProps) {
  // With the parent "questions.2", the lists are at "questions.2.grid.rows" and
  // "questions.2.grid.columns".
  const name = parentName ? `${parentName}.grid` : "grid";
  const { t } = useTranslation("core");
  // Without a grid, nothing is rendered, because the editors would add empty lists to the form.
  const hasGrid = useWatch({ name, compute: (grid: unknown) => !!grid });
  // Has to stay below the hooks, since the grid can appear or vanish between renders and React
  // needs the same hooks each time.
  if (!hasGrid) return null;
  return (
    <div className="grid gap-5 xl:grid-cols-2">
      <GridLabels name={`${name}.rows`} title={t(`${texts}.title.rows`)} kind="row" mode={mode} errorText={rowsErrorText} />
      <GridLabels name={`${name}.columns`} title={t(`${texts}.title.columns`)} kind="column" errorText={columnsErrorText} />
    </div>
  );
}

type GridLabelsProps = {
  name: string;
  title: string;
  /**
   * Selects the texts of the add button and the placeholder.
   */
  kind: "row" | "column";
  /** Shows a radio button or checkbox in front of each label. */
  mode?: GridMode;
  errorText?: string;
};

function GridLabels({ name, title, kind, mode, errorText }: GridLabelsProps) {
  const { t } = useTranslation("core");
  // Subscribes to this list's path, so that the section renders again when its errors change.
  const { errors } = useFormState({ name });
  // Undefined without errors. Errors of entries are stored under their index, while those of the
  // list are in `message` or `root`, depending on how they were set.
  const error: { message?: string; root?: unknown } | undefined = get(errors, name);
  // Only errors of the whole list. Invalid entries show their own message.
  const isError = !!(error?.message ?? error?.root);
  return (
    <section aria-label={title} className="min-w-0">
      <h3 className="mb-2 text-xs font-semibold text-muted">{title}</h3>
      <DynamicOptionEditField
        {...useEditorList(name, { label: "" })}
        movable
        isError={isError}
        alert={isError ? errorText : undefined}
        addButtonText={t(`${texts}.button.${kind === "row" ? "addRow" : "addColumn"}`)}
        content={(_, index, isClone) => (
          <GridLabel {...{ isClone, mode }} name={`${name}.${index}.label`} hint={t(`${texts}.field.placeholder.${kind}`)} />
        )}
      />
    </section>
  );
}

type GridLabelProps = { name: string; hint: string; mode?: GridMode; isClone: boolean };
/**
 * All props are strings or booleans, so `memo` can skip the labels that stay the same when the
 * list renders again. An object or function created during rendering would defeat this.
 */
const GridLabel = memo(function GridLabel({ name, hint, mode, isClone }: GridLabelProps) {
  // Without a mode, the icon chosen here is not rendered.
  const Icon = mode === "radio" ? RadioButton20Regular : CheckboxUnchecked20Regular;
  return (
    <CloneFormWrapper isClone={isClone}>
      <div className="flex items-start gap-2">
        {mode && <Icon aria-hidden className="my-2.5 flex-none text-accent-ink sm:my-1.5" />}
        <InputTextField name={name} placeholder={hint} slotProps={{ htmlInput: { "aria-label": hint } }} />
      </div>
    </CloneFormWrapper>
  );
});
