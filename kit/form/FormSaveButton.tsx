import Button, { type ButtonProps } from "@mui/material/Button";
import { useForkRef } from "@mui/material/utils";
import { memo, useLayoutEffect, useRef, type ReactNode, type Ref } from "react";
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
export const FormSaveButton = memo(({ mode, status, label, className = "w-full md:w-auto", ref, ...props }: FormSaveButtonProps) => {
  const { t } = useTranslation("core");
  const button = useRef<HTMLButtonElement>(null);
  const isPressed = useRef(false);
  const isLoading = status === "loading";
  useLayoutEffect(() => {
    // a button that turns cannot keep the focus: after a failed save the keyboard goes on where it was
    if (isLoading) isPressed.current = document.activeElement === button.current;
    else if (isPressed.current && document.activeElement === document.body) button.current?.focus({ preventScroll: true });
  }, [isLoading]);
  return (
    <Button
      variant="contained"
      {...props}
      ref={useForkRef(button, ref)}
      type="submit"
      className={className}
      loading={isLoading || undefined}
    >
      {label ?? t(`core:components.formSaveButton.${mode === "edit" ? "save" : "create"}`)}
    </Button>
  );
});
