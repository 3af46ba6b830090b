import { EyeOffRegular, EyeRegular, KeyRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import InputAdornment from "@mui/material/InputAdornment";
import Tooltip from "@mui/material/Tooltip";
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { randomString } from "#core/lib/text.ts";
import { InputTextField, type InputTextFieldProps } from "./InputTextField.tsx";

const generatedLength = 16;

/** A password, hidden until the user asks to see it. */
export function PasswordField({ isGenerate = false, ...props }: InputTextFieldProps & { isGenerate?: boolean }) {
  const { t } = useTranslation("core");
  const { setValue } = useFormContext();
  const [isShown, setShown] = useState(false);
  const buttons = (
    <InputAdornment position="end" className="-mr-1">
      {isGenerate && (
        <Tooltip title={t("core:components.passwordField.tooltip.title")}>
          <IconButton
            size="small"
            disabled={props.disabled}
            aria-label={t("core:components.passwordField.tooltip.title")}
            onClick={() => setValue(props.name, randomString(generatedLength), { shouldDirty: true })}
          >
            <KeyRegular fontSize={16} />
          </IconButton>
        </Tooltip>
      )}
      <IconButton
        size="small"
        disabled={props.disabled}
        aria-label="toggle password visibility"
        aria-pressed={isShown}
        onClick={() => setShown(!isShown)}
      >
        {isShown ? <EyeRegular fontSize={16} /> : <EyeOffRegular fontSize={16} />}
      </IconButton>
    </InputAdornment>
  );
  return (
    <InputTextField {...props} type={isShown ? "text" : "password"} slotProps={{ ...props.slotProps, input: { endAdornment: buttons } }} />
  );
}
