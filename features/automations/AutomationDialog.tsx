/*
 * Lets the user create or edit one automation in a dialog and hands the valid values to the
 * caller. The hook opens the dialog with its buttons, and the form inside supplies the action
 * behind the confirm button. A new automation starts with the choice of a type; once a type is
 * set, the fields for it take the place of that choice and the title changes.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useEffect } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useTypedTextWarning } from "#kit/modal/useTypedText.ts";
import { AutomationFields } from "./AutomationFields.tsx";
import { AutomationTypeField } from "./AutomationTypeField.tsx";
import { automationSchema, newAutomation, type AutomationFormValues } from "./rules.ts";

type AutomationDialogProps = {
  /** The automation to edit; omitted for a new one. */
  prefilled?: AutomationFormValues;
  /** The types that the step already has. */
  exclude?: readonly string[];
  /**
   * Called with values that passed the schema, just before the dialog closes.
   */
  onSubmit: (values: AutomationFormValues) => void;
};

/** The form contains a single automation, so its fields are named like the properties. */
const fieldName = (property: string) => property;

/**
 * Omitted values fall back to newAutomation, whose empty type makes the form begin with the type
 * field.
 */
function AutomationForm({ prefilled = newAutomation, exclude = [], onSubmit }: AutomationDialogProps) {
  const { t } = useTranslation("automations");
  const { actions: setActions, update, close } = useCurrentModal();
  const methods = useForm({ mode: "onChange", defaultValues: prefilled, resolver: formResolver(automationSchema) });
  useTypedTextWarning(methods);
  const type = useWatch({ control: methods.control, name: "type" });
  // handleSubmit runs the callback only if validation succeeds, so invalid input leaves the dialog
  // open. The form element and the confirm button share this function.
  const submit = methods.handleSubmit((values) => {
    onSubmit(values);
    close();
  });
  // There is no dependency list because submit is a new function on each render; the effect
  // replaces the registered action so that the button calls the latest one.
  useEffect(() => setActions({ submit: () => void submit() }, { rewrite: true }));
  // While the type is empty, the title given to open, which asks for a type, stays in place.
  useEffect(() => {
    if (type) update({ title: t(`automations:type.${type}`) });
  }, [type, t, update]);
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="px-5 pt-1 pb-5">
      {type ? <AutomationFields type={type} fieldName={fieldName} /> : <AutomationTypeField name="type" exclude={exclude} />}
    </FormWrapper>
  );
}

/** Opens a dialog that edits one automation. Its values are passed to the caller, not saved. */
export function useAutomationDialog() {
  const { t } = useTranslation(["automations", "core"]);
  const { open } = useModalManager();
  return (props: AutomationDialogProps) =>
    open({
      id: "automation",
      title: t("automations:chooseType"),
      component: <AutomationForm {...props} />,
      dialogProps: { maxWidth: "md", fullWidth: true },
      buttons: [
        { title: t("core:modals.defaultCancel"), action: "close", variant: "outlined" },
        { title: t("core:modals.defaultConfirm"), action: "submit", variant: "contained" },
      ],
    });
}
