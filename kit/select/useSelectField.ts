/*
 * Binds one form field to a selection dialog. The form's raw value is read into a selection, which
 * feeds the dialog and the frame. A confirmed or cleared selection goes back through
 * `setSelection`, which writes the form and validates the field again, unless the caller has taken
 * over that step.
 */
import { useForkRef } from "@mui/material/utils";
import { useRef } from "react";
import { useFormContext } from "react-hook-form";
import type { ChangeRule } from "../form/dirtyState.ts";
import { useField } from "../form/useField.ts";
import type { Selection, SelectModalData } from "./dialog/selection.ts";
import type { SelectFieldOptions, SelectFieldSource } from "./fieldOptions.ts";
import { useSelectDialog } from "./useSelectDialog.tsx";

const paperClassName = "sm:h-full sm:[@media(min-height:700px)]:h-3/5";

type SelectionFormat<C extends Selection> = {
  /**
   * Written to the form when the field is cleared. If it is an array, the dialog also allows
   * multiple selection.
   */
  empty: C;
  differs: ChangeRule;
  /** Reads the selection from the form's value. */
  read: (value: unknown) => C;
  /** Converts the selection to data of the dialog. */
  dialogData: (selected: C) => Partial<SelectModalData>;
};

/** Connects a form value to the selection dialog, and returns the props of the field's frame. */
export function useSelectField<C extends Selection>(
  props: SelectFieldOptions & SelectFieldSource,
  { empty, differs, read, dialogData }: SelectionFormat<C>,
) {
  const { fieldName: name, label, variant, className, required, markDirty, readOnly, allowClear, nameStatus, onReload } = props;
  const { trigger } = useFormContext();
  const { field, scrollRef, isInvalid, isChanged, message } = useField<Selection>({ name, required, markDirty }, empty, differs);
  const button = useRef<HTMLButtonElement>(null);
  // Fills both the field's own ref and the local one, which `focus` needs.
  const buttonRef = useForkRef(field.ref, button);
  const selected = read(field.value);
  const focus = () => button.current?.focus();

  function setSelection(value: Selection) {
    field.onChange(value);
    // Runs after the change, so that the new value is validated. The promise is not awaited.
    void trigger(name);
  }
  const data = dialogData(selected);
  const openDialog = useSelectDialog(
    { ...props, multi: Array.isArray(empty), dialogTitle: props.dialogTitle || props.placeholder },
    {
      paperClassName,
      data,
      body: {
        onClear: props.onSearchClear,
        disabled: props.itemDisabled,
        disableFilterButton: props.disableFilterButton,
        renderFilterList: props.renderFilterList,
        isNote: props.isNote,
      },
      onSelect(selection) {
        // With `preventDefaultOnChange`, the form stays untouched, and the caller has to store the
        // selection, for example through the returned `setSelection`.
        if (!props.preventDefaultOnChange) setSelection(selection);
        props.onChange?.(selection);
      },
    },
  );
  function open() {
    props.onOpen?.();
    openDialog();
  }
  function clear() {
    if (!props.preventDefaultOnClear) setSelection(empty);
    // Passes the selection of the current render, so the callback learns what was removed although
    // the form is already emptied.
    props.onClear?.(selected);
    focus();
  }
  const frameProps = { label, variant, className, required, readOnly, allowClear, nameStatus, onReload, isInvalid, isChanged, message };
  return {
    selected,
    setSelection,
    focus,
    box: { ...frameProps, ref: scrollRef, buttonRef, isEmpty: !selected.length, onClick: open, onClear: clear },
  };
}
