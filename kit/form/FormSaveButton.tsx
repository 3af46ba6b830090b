import Button, { type ButtonProps } from "@mui/material/Button";
import { memo, type ReactNode, type Ref } from "react";
import { useTranslation } from "react-i18next";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

type FormSaveButtonProps = Pick<ButtonProps, "variant" | "className" | "disabled"> & {
  mode?: FormMode;
  status?: RequestStatus;
  label?: ReactNode;
  ref?: Ref<HTMLButtonElement>;
};

/** The form around it is drawn again with each of its states. */
export const FormSaveButton = memo(({ mode, status, label, className = "w-full md:w-auto", ...props }: FormSaveButtonProps) => {
  const { t } = useTranslation("core");
  return (
    <Button variant="contained" {...props} type="submit" className={className} loading={status === "loading" || undefined}>
      {label ?? t(`core:components.formSaveButton.${mode === "edit" ? "save" : "create"}`)}
    </Button>
  );
});
