import FormControl from "@mui/material/FormControl";
import FormHelperText from "@mui/material/FormHelperText";
import Input from "@mui/material/Input";
import InputAdornment from "@mui/material/InputAdornment";
import InputLabel from "@mui/material/InputLabel";
import OutlinedInput from "@mui/material/OutlinedInput";
import { useId, type ComponentProps, type ReactNode, type Ref } from "react";

type BoxFieldProps = {
  /** "standard" is a row in the filter panel, with the icon at its end and a divider below. */
  variant?: "outlined" | "standard";
  label?: ReactNode;
  required?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  isInvalid?: boolean;
  isChanged?: boolean;
  message?: ReactNode;
  className?: string;
  /** Selected value; the placeholder shows if empty. */
  children?: ReactNode;
  placeholder?: ReactNode;
  /** Rendered above the value in the same frame, such as chips. */
  above?: ReactNode;
  /** Icon that shows what opens: a list, a dialog or a calendar. */
  icon?: ReactNode;
  /** Further buttons, such as one that clears the field. */
  buttons?: ReactNode;
  onClick?: () => void;
  ref?: Ref<HTMLDivElement>;
  buttonRef?: Ref<HTMLButtonElement>;
};

/** Passes on only the props that a button supports. */
function BoxButton(props: ComponentProps<"button"> & Record<string, unknown>) {
  const { id, className, disabled, required, ref, children, onFocus, onBlur, onClick } = props;
  const labels = { "aria-labelledby": props["aria-labelledby"], "aria-describedby": props["aria-describedby"] };
  return (
    <button
      type="button"
      aria-haspopup="dialog"
      {...{ id, disabled, ref, onFocus, onBlur, onClick }}
      {...labels}
      // Lets the form find required fields, since buttons have no `required` attribute.
      data-required={required || undefined}
      className={`${className} ${buttonClassName}`}
    >
      {children}
    </button>
  );
}
// Extends the clickable area to the edges of the field.
const buttonClassName =
  "static! w-auto grow basis-1/2 truncate text-left after:absolute after:inset-0 after:rounded-md focus-visible:outline-0";
// Extends the clickable area of a row to its label.
const rowClassName =
  "static! pb-[9px] [&_.MuiInputAdornment-positionEnd]:absolute [&_.MuiInputAdornment-positionEnd]:top-[5px] [&_.MuiInputAdornment-positionEnd]:right-0";

/** Field that opens a list, dialog or calendar. Looks like an input, and is a button for keyboard and screen readers. */
export function BoxField(props: BoxFieldProps) {
  const { variant = "outlined", label, required, disabled, readOnly, isInvalid, isChanged, message, className = "" } = props;
  const { children, placeholder, above, icon, buttons } = props;
  const isRow = variant === "standard";
  const Frame = isRow ? Input : OutlinedInput;
  const id = useId();
  const [labelId, messageId] = [`${id}-label`, `${id}-message`];
  return (
    <FormControl
      fullWidth
      size="small"
      variant={variant}
      ref={props.ref}
      required={required}
      error={isInvalid}
      disabled={disabled}
      className={`${className} ${isChanged ? "is-changed" : ""}`}
    >
      {label && (
        <InputLabel id={labelId} htmlFor={id}>
          {label}
        </InputLabel>
      )}
      <Frame
        id={id}
        className={`${above ? "flex-wrap text-xs" : ""} ${isRow ? rowClassName : ""}`}
        readOnly={readOnly}
        inputComponent={BoxButton as never}
        inputRef={props.buttonRef}
        inputProps={{
          "aria-labelledby": label ? `${labelId} ${id}` : undefined,
          "aria-describedby": message ? messageId : undefined,
          onClick: readOnly ? undefined : props.onClick,
          children: children || <span className="text-faint">{placeholder}</span>,
        }}
        startAdornment={
          above && (
            <div
              inert={disabled}
              className={`pointer-events-none relative z-10 flex-none ${isRow ? "w-full py-1" : "-mr-[3px] -ml-[5px] w-[calc(100%+8px)] pt-[5px]"}`}
            >
              {above}
            </div>
          )
        }
        endAdornment={
          <InputAdornment position="end" className="pointer-events-none gap-1.5 *:pointer-events-auto">
            {buttons && (
              <span role="group" aria-labelledby={label ? labelId : undefined} inert={disabled} className="relative z-10 flex">
                {buttons}
              </span>
            )}
            {icon}
          </InputAdornment>
        }
      />
      {message && <FormHelperText id={messageId}>{message}</FormHelperText>}
    </FormControl>
  );
}
