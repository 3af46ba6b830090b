import { Checkmark16Regular, Dismiss16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import MenuItem from "@mui/material/MenuItem";
import TextField from "@mui/material/TextField";
import { useEffect, useEffectEvent, type ReactNode } from "react";
import { useFormContext, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { OverflowText } from "../text/OverflowText.tsx";
import type { TextInputProps } from "./InputTextField.tsx";
import { selectMenu } from "./selectMenu.ts";
import { useField } from "./useField.ts";

export type SelectOption = { label: string; value: string; icon?: ReactNode };

type InputSelectFieldProps = Omit<TextInputProps, "inputRef"> & {
  options: readonly SelectOption[];
  /** Options that are hidden but can be the current value. */
  exclude?: readonly string[];
  errorMessage?: string;
  /** Shows the error message without marking the field. */
  disableError?: boolean;
  isClearable?: boolean;
  onClear?: () => void;
  /** Class of the opened list, such as a width. */
  selectWidth?: string;
  optionItemClassName?: string;
  /** Unregisters the field on unmount, which removes its value. Defaults to true. */
  needUnregister?: boolean;
  disableArrow?: boolean;
};

const NoArrow = () => null;

export function InputSelectField(props: InputSelectFieldProps) {
  const {
    name,
    label,
    required,
    markDirty,
    placeholder,
    options,
    exclude = [],
    errorMessage,
    disableError,
    onChange,
    ...fieldProps
  } = props;
  const {
    isClearable,
    onClear,
    selectWidth,
    optionItemClassName,
    needUnregister = true,
    disableArrow,
    InputProps,
    slotProps,
    ...rest
  } = fieldProps;
  const { t } = useTranslation("core");
  const { trigger, setFocus } = useFormContext();
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField(props);
  useUnregisterOnUnmount(name, needUnregister);
  const { value } = field;

  function clear() {
    field.onChange("");
    onClear?.();
    void trigger(name);
    // Moves the focus from the clear button, which disappears.
    setFocus(name);
  }
  const clearButton = isClearable && value && (
    <InputAdornment position="end" className="right-6.5">
      <IconButton size="small" aria-label={t("core:components.inputSelectField.buttons.clear")} disabled={rest.disabled} onClick={clear}>
        <Dismiss16Regular />
      </IconButton>
    </InputAdornment>
  );
  function renderSelected(selected: unknown) {
    const option = options.find(({ value }) => value === selected);
    if (!option) return <span className="text-faint">{placeholder}</span>;
    const { icon, label: text } = option;
    if (!icon) return text;
    return (
      <span className="flex items-center gap-2">
        {icon}
        {text}
      </span>
    );
  }

  return (
    <TextField
      {...rest}
      select
      ref={scrollRef}
      id={name}
      className={`${rest.className ?? ""} ${isChanged ? "is-changed" : ""}`}
      label={label}
      required={required}
      error={isInvalid && !disableError}
      helperText={errorMessage ?? message ?? rest.helperText}
      value={value}
      onBlur={field.onBlur}
      onChange={({ target }) => change(target.value, onChange)}
      inputRef={field.ref}
      slotProps={{
        ...slotProps,
        input: { endAdornment: clearButton, ...slotProps?.input, ...InputProps },
        select: {
          readOnly: InputProps?.readOnly,
          displayEmpty: !!placeholder,
          renderValue: renderSelected,
          SelectDisplayProps: { "aria-label": label ? undefined : placeholder },
          ...(disableArrow && { IconComponent: NoArrow }),
          MenuProps: selectMenu(selectWidth),
        },
      }}
    >
      {options.map((option) => {
        const isExcluded = exclude.includes(option.value);
        // MUI needs the option of the current value, even if it is hidden.
        if (isExcluded && option.value !== value) return null;
        return (
          <MenuItem key={option.value} value={option.value} disabled={isExcluded} className={isExcluded ? "hidden!" : "gap-2"}>
            {option.icon}
            <OverflowText variant="inherit" className={`w-0 flex-1 ${optionItemClassName ?? ""}`}>
              {option.label}
            </OverflowText>
            {option.value === value && <Checkmark16Regular className="ml-auto flex-none text-accent-ink" />}
          </MenuItem>
        );
      })}
    </TextField>
  );
}

/** Matches paths inside a list, such as "steps.0.name". */
const rowPath = /\.\d+(\.|$)/;

function useUnregisterOnUnmount(name: string, isEnabled: boolean) {
  const { getValues, unregister } = useFormContext();
  const { isSubmitting } = useFormState();
  const unregisterField = useEffectEvent(() => {
    // The user has left the page, and the form still needs the value to complete the request or, if that fails, to save a draft.
    if (isSubmitting) return;
    // Fields in a list stay registered: when rows move, the path already belongs to the field of another row.
    const isInList = rowPath.test(name);
    const hasValue = !!getValues(name);
    if (isEnabled && hasValue && !isInList) unregister(name);
  });
  useEffect(() => () => unregisterField(), []);
}
