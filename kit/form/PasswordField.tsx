/*
 * Adds buttons to the end of a text field: one shows or hides the password, and an optional one
 * generates it. Visibility is local state that only switches the input type, so the value is
 * untouched. A generated password goes straight into the form through its context, so the field
 * has to be rendered inside a form provider.
 */
import { EyeOff16Regular, Eye16Regular, Key16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { randomString } from "#common/randomString.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { InputTextField, type InputTextFieldProps } from "./InputTextField.tsx";

const generatedLength = 16;

type PasswordFieldProps = InputTextFieldProps & {
  /** Shows a button that generates a password. */
  isGenerate?: boolean;
};

/** Password field with a visibility toggle. */
export function PasswordField({ isGenerate = false, ...props }: PasswordFieldProps) {
  const { t } = useTranslation("core");
  const { setValue } = useFormContext();
  const [isShown, setShown] = useState(false);
  // Read without being removed from props, because the text field below needs them too.
  const { disabled, name, InputProps } = props;
  const generateLabel = t("core:components.passwordField.tooltip.title");
  // The caller's own adornment is placed first here, since endAdornment is replaced below and
  // would otherwise be lost.
  const buttons = (
    <InputAdornment position="end">
      {InputProps?.endAdornment}
      {isGenerate && (
        <ClampedTooltip title={disabled ? "" : generateLabel}>
          <IconButton
            size="small"
            disabled={disabled}
            aria-label={generateLabel}
            onClick={() => setValue(name, randomString(generatedLength), { shouldDirty: true })}
          >
            <Key16Regular />
          </IconButton>
        </ClampedTooltip>
      )}
      <IconButton
        size="small"
        disabled={disabled}
        aria-label="toggle password visibility"
        aria-pressed={isShown}
        onClick={(event) => {
          event.preventDefault();
          setShown(!isShown);
        }}
      >
        {isShown ? <Eye16Regular /> : <EyeOff16Regular />}
      </IconButton>
    </InputAdornment>
  );
  // The later props win over the spread ones, so a type passed by the caller has no effect.
  return <InputTextField {...props} type={isShown ? "text" : "password"} InputProps={{ ...InputProps, endAdornment: buttons }} />;
}
