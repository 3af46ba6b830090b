import { Add16Regular, Subtract16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import TextField from "@mui/material/TextField";
import { useForkRef } from "@mui/material/utils";
import { useRef, type FocusEvent, type InputEvent, type KeyboardEvent, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { NumberStep } from "#core/constants/forms.ts";
import { decimalSeparator } from "#core/i18n/numbers.ts";
import { differsAsNumber } from "./dirtyState.ts";
import type { TextInputProps } from "./InputTextField.tsx";
import { clampNumber, clampTyped, stepNumber } from "./numberSteps.ts";
import { useField } from "./useField.ts";

type InputNumberFieldProps = TextInputProps & {
  showHelperText?: boolean;
  /** Displayed while the form contains null. */
  defaultValue?: number;
  /** Start value of the buttons if the field is empty. */
  fallbackValue?: number;
  /** Value of the input's `autocomplete` attribute. */
  autoCompleteOff?: string;
  /** Amount of money: in English, its commas separate thousands and are not read as decimal commas. */
  isMoney?: boolean;
};

// Prevents changing the value by scrolling.
const blurFocused = () => (document.activeElement as HTMLElement | null)?.blur();

/** Inserts decimal commas as points. Browsers accept only the separator of their own locale, and turn "1,5" into 15. */
function insertDecimal(event: InputEvent) {
  const hasSingleComma = /^[^.,]*,[^.,]*$/.test(event.data);
  if (!hasSingleComma) return;
  event.preventDefault();
  document.execCommand("insertText", false, event.data.replace(",", "."));
}

/** Number field with plus and minus buttons. Limits and step are in `InputProps.inputProps`. */
export function InputNumberField(props: InputNumberFieldProps) {
  const {
    name,
    required,
    markDirty,
    showHelperText = true,
    defaultValue,
    fallbackValue,
    autoCompleteOff,
    isMoney = false,
    onChange,
    InputProps,
    inputRef,
    ...rest
  } = props;
  const { t } = useTranslation("core");
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField(props, String(defaultValue ?? ""), differsAsNumber);
  const ref = useForkRef<HTMLInputElement>(field.ref, inputRef);
  const { min, max, step } = InputProps?.inputProps ?? {};
  const text = String(field.value);
  // Many numeric keypads have a comma, whatever the page's language is.
  const acceptsComma = decimalSeparator() === "," || (step < 1 && !isMoney);

  const isTyped = useRef(false);
  function handleBlur({ target }: FocusEvent<HTMLInputElement | HTMLTextAreaElement>) {
    // The value of "12e" or "-" is empty, so the field must not keep the text.
    if (target.validity.badInput) target.value = "";
    const clamped = clampNumber(text, { min, max });
    // Existing values outside the limits are kept until edited.
    if (isTyped.current && clamped !== text) change(clamped, onChange);
    isTyped.current = false;
    field.onBlur();
  }
  const stepValue = (direction: NumberStep) => change(stepNumber(text, direction, { min, max, step, fallback: fallbackValue }), onChange);
  function handleKeyDown(event: KeyboardEvent) {
    if (InputProps?.readOnly) return;
    const { code } = event;
    // A minus is only valid as the first character, so it starts a new number.
    if (code === "Minus" && text) change("", onChange);
    // Replaces the steps of the browser, which always start at 1 in an empty field.
    if (code === "ArrowUp" || code === "ArrowDown") {
      event.preventDefault();
      stepValue(code === "ArrowUp" ? "plus" : "minus");
    }
  }
  const renderButton = (direction: NumberStep, label: string, icon: ReactElement) => (
    <InputAdornment position={direction === "minus" ? "start" : "end"}>
      <IconButton
        size="small"
        // The arrow keys replace these buttons for keyboard users.
        tabIndex={-1}
        aria-label={label}
        disabled={InputProps?.readOnly || (InputProps?.disabled ?? rest.disabled)}
        onClick={() => stepValue(direction)}
      >
        {icon}
      </IconButton>
    </InputAdornment>
  );
  return (
    <TextField
      {...rest}
      type="number"
      ref={scrollRef}
      id={name}
      className={`${rest.className ?? ""} ${isChanged ? "is-changed" : ""}`}
      required={required}
      autoComplete={autoCompleteOff}
      error={isInvalid}
      helperText={showHelperText ? (message ?? rest.helperText) : undefined}
      value={text}
      onBlur={handleBlur}
      onChange={({ target }) => {
        isTyped.current = true;
        change(clampTyped(target.value, { min, max }), onChange);
      }}
      onBeforeInput={acceptsComma ? insertDecimal : undefined}
      onWheel={blurFocused}
      onKeyDown={handleKeyDown}
      inputRef={ref}
      slotProps={{
        ...rest.slotProps,
        input: {
          startAdornment: renderButton("minus", t("core:components.inputNumberField.buttons.remove"), <Subtract16Regular />),
          endAdornment: renderButton("plus", t("core:components.inputNumberField.buttons.add"), <Add16Regular />),
          ...rest.slotProps?.input,
          ...InputProps,
        },
      }}
    />
  );
}
