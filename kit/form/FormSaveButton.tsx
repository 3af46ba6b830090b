import Button, { type ButtonProps } from "@mui/material/Button";
import { memo, useEffect, useRef, type ReactNode, type Ref } from "react";
import { useTranslation } from "react-i18next";
import type { FormMode } from "#core/entity/itemSlice.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

type FormSaveButtonProps = Pick<ButtonProps, "variant" | "className" | "disabled"> & {
  mode?: FormMode;
  status?: RequestStatus;
  label?: ReactNode;
  ref?: Ref<HTMLButtonElement>;
};

/** Memoized, because the surrounding form re-renders with each change of its state. */
export const FormSaveButton = memo(({ mode, status, label, className = "w-full md:w-auto", ...props }: FormSaveButtonProps) => {
  const { t } = useTranslation("core");
  const pressed = useRef<HTMLButtonElement>(null);
  const isLoading = status === "loading";
  useEffect(() => {
    // A loading button loses the focus, so it is restored after a failed save.
    if (!isLoading && document.activeElement === document.body) pressed.current?.focus({ preventScroll: true });
  }, [isLoading]);
  return (
    <Button
      variant="contained"
      {...props}
      onClick={({ currentTarget }) => void (pressed.current = currentTarget)}
      type="submit"
      className={className}
      loading={isLoading || undefined}
    >
      {label ?? t(`core:components.formSaveButton.${mode === "edit" ? "save" : "create"}`)}
    </Button>
  );
});
