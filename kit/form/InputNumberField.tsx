import { Add16Regular, Subtract16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import TextField from "@mui/material/TextField";
import { useForkRef } from "@mui/material/utils";
import { useRef, type FocusEvent, type InputEvent, type KeyboardEvent, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { NumberStep } from "#core/constants/forms.ts";
import { decimalSign } from "#core/i18n/numbers.ts";
import { differsAsNumber } from "./changeMarks.ts";
import type { TextInputProps } from "./InputTextField.tsx";
import { clampNumber, clampTyped, stepNumber } from "./numberSteps.ts";
import { useField } from "./useField.ts";

type InputNumberFieldProps = TextInputProps & {
  showHelperText?: boolean;
  /** Shown as long as the form holds null: nobody has said otherwise. */
  defaultValue?: number;
  /** Where the buttons begin when the field is empty. */
  fallbackValue?: number;
  autoCompleteOff?: string;
  /** An amount of money, in whose thousands English has commas. */
  isMoney?: boolean;
};

// the wheel scrolls the page, it must not change numbers on its way
const letGo = () => (document.activeElement as HTMLElement | null)?.blur();

/** Browsers accept the decimal separator of their own language alone, and make 15 of a typed or pasted "1,5". */
function insertDecimal(event: InputEvent) {
  if (!/^[^.,]*,[^.,]*$/.test(event.data)) return;
  event.preventDefault();
  document.execCommand("insertText", false, event.data.replace(",", "."));
}

/** A number with a button on either side. Its bounds and step stand in `InputProps.inputProps`. */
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
  // the number block of many keyboards has a comma, whatever language the page is in
  const isCommaDecimal = decimalSign() === "," || (step < 1 && !isMoney);

  const isTyped = useRef(false);
  function leave({ target }: FocusEvent<HTMLInputElement | HTMLTextAreaElement>) {
    // "12e" or "-" is no number: the form has nothing, and neither may the field seem to have something
    if (target.validity.badInput) target.value = "";
    const within = clampNumber(text, { min, max });
    // what was there before stays, whatever it is
    if (isTyped.current && within !== text) change(within, onChange);
    isTyped.current = false;
    field.onBlur();
  }
  const move = (direction: NumberStep) => change(stepNumber(text, direction, { min, max, step, fallback: fallbackValue }), onChange);
  function press(event: KeyboardEvent) {
    if (InputProps?.readOnly) return;
    const { code } = event;
    // a minus only makes sense before the first digit
    if (code === "Minus" && text) change("", onChange);
    // left to itself, the browser begins an empty field at 1
    if (code === "ArrowUp" || code === "ArrowDown") {
      event.preventDefault();
      move(code === "ArrowUp" ? "plus" : "minus");
    }
  }
  const button = (direction: NumberStep, label: string, icon: ReactElement) => (
    <InputAdornment position={direction === "minus" ? "start" : "end"}>
      <IconButton
        size="small"
        // the arrow keys do the same within the input
        tabIndex={-1}
        aria-label={label}
        disabled={InputProps?.readOnly || (InputProps?.disabled ?? rest.disabled)}
        onClick={() => move(direction)}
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
      onBlur={leave}
      onChange={({ target }) => {
        isTyped.current = true;
        change(clampTyped(target.value, { min, max }), onChange);
      }}
      onBeforeInput={isCommaDecimal ? insertDecimal : undefined}
      onWheel={letGo}
      onKeyDown={press}
      inputRef={ref}
      slotProps={{
        ...rest.slotProps,
        input: {
          startAdornment: button("minus", t("core:components.inputNumberField.buttons.remove"), <Subtract16Regular />),
          endAdornment: button("plus", t("core:components.inputNumberField.buttons.add"), <Add16Regular />),
          ...rest.slotProps?.input,
          ...InputProps,
        },
      }}
    />
  );
}
