import {
  CalendarEmpty16Regular,
  ChevronDown16Regular,
  ChevronLeftRegular,
  ChevronRightRegular,
  Dismiss16Regular,
} from "@fluentui/react-icons";
import Dialog, { type DialogProps } from "@mui/material/Dialog";
import type { PickersTextFieldProps } from "@mui/x-date-pickers/PickersTextField";
import type { KeyboardEvent, ReactNode, Ref } from "react";
import { ClampedTooltip } from "../../feedback/ClampedTooltip.tsx";
import { useCloseOnBack } from "../../page/useCloseOnBack.ts";
import { ignoresEnter } from "../enterKey.ts";
import type { DateHandle } from "./useTypedDate.ts";

/** Appearance and texts that a date field passes to its picker. */
export type PickerStyle = {
  /** "standard" is a row in the filter panel. */
  variant?: "outlined" | "standard";
  label?: ReactNode;
  required?: boolean;
  placeholder?: string;
  isInvalid: boolean;
  isChanged?: boolean;
  message?: ReactNode;
  scrollRef: Ref<HTMLDivElement>;
  inputRef: Ref<DateHandle>;
  onBlur: () => void;
  onKeyDown?: (event: KeyboardEvent) => void;
  isEmpty?: boolean;
  textFieldProps?: Partial<PickersTextFieldProps>;
};

/** Prevents the picker's input from submitting the form. */
function preventEnterSubmit(event: KeyboardEvent & { defaultMuiPrevented?: boolean }) {
  if (event.key === "Enter" && ignoresEnter(event.currentTarget)) event.defaultMuiPrevented = true;
}

/** Renders the attribute `data-placeholder` as the placeholder of a row, because the picker's input has none. */
const rowPlaceholderClassName =
  "data-placeholder:not-focus-within:after:absolute data-placeholder:not-focus-within:after:top-5 data-placeholder:not-focus-within:after:text-xs " +
  "data-placeholder:not-focus-within:after:text-faint data-placeholder:not-focus-within:after:content-[attr(data-placeholder)] " +
  // Clicks pass through to the field.
  "data-placeholder:not-focus-within:after:pointer-events-none " +
  "data-placeholder:not-focus-within:[&_.MuiPickersInputBase-sectionsContainer]:opacity-0";

type InputState = { isFieldValueEmpty?: boolean; isFieldFocused?: boolean };

export function pickerTextField(options: Omit<PickerStyle, "inputRef">): Partial<PickersTextFieldProps> {
  const { variant = "outlined", label, required, placeholder, isInvalid, isChanged, message } = options;
  const { scrollRef, onBlur, isEmpty, textFieldProps } = options;
  const isRow = variant === "standard";
  // The theme renders this attribute of the input as its placeholder.
  const inputAttributes = ({ isFieldValueEmpty, isFieldFocused }: InputState) => ({
    "data-placeholder": isFieldValueEmpty && !isFieldFocused ? (placeholder ?? "") : undefined,
  });
  const rowAttributes = { "data-placeholder": isRow && isEmpty ? placeholder : undefined };
  return {
    ...textFieldProps,
    ...rowAttributes,
    variant,
    ref: scrollRef,
    size: "small",
    fullWidth: true,
    required,
    // The error state is set in `slotProps.root`. If it was set here, the picker would append typed digits to earlier ones.
    error: false,
    helperText: message ?? textFieldProps?.helperText,
    className: `${textFieldProps?.className ?? ""} ${isChanged ? "is-changed" : ""} ${isRow ? rowPlaceholderClassName : ""}`,
    onBlur,
    onKeyDown(event) {
      preventEnterSubmit(event);
      options.onKeyDown?.(event);
    },
    slotProps: {
      ...textFieldProps?.slotProps,
      root: { ...textFieldProps?.slotProps?.root, error: isInvalid },
      input: {
        ...textFieldProps?.slotProps?.input,
        className: `${textFieldProps?.slotProps?.input?.className ?? ""} ${isInvalid ? "Mui-error" : ""}`,
        "aria-label": label ? undefined : placeholder,
        slotProps: { root: inputAttributes },
      },
    },
  } as Partial<PickersTextFieldProps>;
}

const ClearIcon = ({ titleClear = "" }: { titleClear?: string }) => (
  <ClampedTooltip title={titleClear}>
    <Dismiss16Regular />
  </ClampedTooltip>
);

/** Full-screen calendar for touch devices. */
function PickerDialog(props: DialogProps) {
  useCloseOnBack(props.open, () => props.onClose?.({}, "escapeKeyDown"));
  return <Dialog {...props} />;
}

/** Lets the calendar cover the field if there is no space above or below, as on zoomed pages. */
export const pickerPopper = { modifiers: [{ name: "preventOverflow", options: { altAxis: true, padding: 8 } }] };

export const pickerSlots = {
  dialog: PickerDialog,
  openPickerIcon: () => <CalendarEmpty16Regular />,
  clearIcon: ClearIcon as never,
  leftArrowIcon: () => <ChevronLeftRegular fontSize={20} />,
  rightArrowIcon: () => <ChevronRightRegular fontSize={20} />,
  switchViewIcon: () => <ChevronDown16Regular />,
};
