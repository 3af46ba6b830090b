/*
 * Mounts a text field, a select field and two buttons, and calls `onRendered` from a mount effect,
 * when they are already in the document.
 */
import { Save16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { FormProvider, useForm } from "react-hook-form";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { SelectModalField } from "../select/SelectModalField.tsx";
import { InputTextField } from "./InputTextField.tsx";

/** Contains one of each common field, which `PrerenderedFields` renders to cache their styles. */
export function CommonFields({ onRendered }: { onRendered: () => void }) {
  // The fields read their form from context, so this separate one keeps "text" and "choice" out of
  // any surrounding form.
  const methods = useForm();
  useMountEffect(onRendered);
  return (
    <FormProvider {...methods}>
      <InputTextField name="text" label=" " required />
      <SelectModalField fieldName="choice" label=" " list={() => []} getSelectedName={String} />
      <Button fullWidth startIcon={<Save16Regular />} />
      <Button variant="outlined" color="error" />
    </FormProvider>
  );
}
