/*
 * Draws a text field with a calendar icon that shows a ready-made text and opens nothing. Label,
 * variant and the like pass straight through to the text field.
 */
import { CalendarEmpty16Regular } from "@fluentui/react-icons";
import InputAdornment from "@mui/material/InputAdornment";
import TextField from "@mui/material/TextField";
import type { ReactNode, Ref } from "react";

type ClosedDateProps = {
  variant?: "outlined" | "standard";
  ref: Ref<HTMLDivElement>;
  /**
   * Shown exactly as given, so the caller has to format the date first.
   */
  text: string;
  label?: ReactNode;
  required?: boolean;
  placeholder?: string;
  disabled?: boolean;
  /**
   * The HTML input is read-only even when this is unset, since the field has no change handler and
   * could not take in typed text.
   */
  readOnly?: boolean;
  isInvalid: boolean;
  isChanged?: boolean;
  message?: ReactNode;
  className?: string;
};

/** Placeholder with the size of a date picker while its code loads. */
export const ClosedDate = ({ text, readOnly, isInvalid, isChanged, message, className = "", ...field }: ClosedDateProps) => (
  <TextField
    {...field}
    error={isInvalid}
    helperText={message}
    className={`${className} ${isChanged ? "is-changed" : ""}`}
    value={text}
    slotProps={{
      input: {
        readOnly,
        endAdornment: (
          <InputAdornment position="end" className={field.variant === "standard" ? "absolute -top-2.5 right-1" : ""}>
            <CalendarEmpty16Regular />
          </InputAdornment>
        ),
      },
      htmlInput: { readOnly: true },
    }}
  />
);
