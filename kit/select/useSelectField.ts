import { useForkRef } from "@mui/material/utils";
import { useRef } from "react";
import { useFormContext } from "react-hook-form";
import type { ChangeRule } from "../form/changeMarks.ts";
import { useField } from "../form/useField.ts";
import type { Choice, SelectModalData } from "./dialog/choices.ts";
import type { SelectFieldOptions, SelectFieldSource } from "./fieldOptions.ts";
import { useSelectDialog } from "./useSelectDialog.tsx";

const surface = "sm:h-full sm:[@media(min-height:700px)]:h-3/5";

type Kind<C extends Choice> = {
  empty: C;
  differs: ChangeRule;
  /** Reads the selection from the form's value. */
  read: (value: unknown) => C;
  /** Converts the selection to data of the dialog. */
  dialogData: (chosen: C) => Partial<SelectModalData>;
};

/** Connects a form value to the selection dialog, and returns the props of the field's frame. */
export function useSelectField<C extends Choice>(
  props: SelectFieldOptions & SelectFieldSource,
  { empty, differs, read, dialogData }: Kind<C>,
) {
  const { fieldName: name, label, variant, className, required, markDirty, readOnly, allowClear, nameStatus, onReload } = props;
  const { trigger } = useFormContext();
  const { field, scrollRef, isInvalid, isChanged, message } = useField<Choice>({ name, required, markDirty }, empty, differs);
  const button = useRef<HTMLButtonElement>(null);
  const buttonRef = useForkRef(field.ref, button);
  const chosen = read(field.value);
  const focus = () => button.current?.focus();

  function store(value: Choice, isLeftToCaller?: boolean) {
    if (isLeftToCaller) return;
    field.onChange(value);
    void trigger(name);
  }
  const data = dialogData(chosen);
  const openDialog = useSelectDialog(
    { ...props, multi: Array.isArray(empty), dialogTitle: props.dialogTitle || props.placeholder },
    {
      surface,
      data,
      body: {
        onClear: props.onSearchClear,
        disabled: props.itemDisabled,
        disableFilterButton: props.disableFilterButton,
        renderFilterList: props.renderFilterList,
        isNote: props.isNote,
      },
      onSelect(choice) {
        store(choice, props.preventDefaultOnChange);
        props.onChange?.(choice);
      },
    },
  );
  function open() {
    props.onOpen?.();
    openDialog();
  }
  function clear() {
    store(empty, props.preventDefaultOnClear);
    props.onClear?.(chosen);
    focus();
  }
  const look = { label, variant, className, required, readOnly, allowClear, nameStatus, onReload, isInvalid, isChanged, message };
  return {
    chosen,
    store,
    focus,
    box: { ...look, ref: scrollRef, buttonRef, isEmpty: !chosen.length, onClick: open, onClear: clear },
  };
}
