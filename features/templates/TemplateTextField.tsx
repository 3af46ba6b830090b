import { useState } from "react";
import { useTranslation } from "react-i18next";
import { DynamicFieldIcon } from "#kit/icons/glyphs.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { TemplatesDynamicFieldModal } from "./TemplatesDynamicFieldModal.tsx";

const modalId = "template-form-modal";
/** Tools that email templates do not offer, since many email programs block images and warn about links. */
const excludedTools = ["link", "image"];
const required = { required: true };

/** Edits the text of an email template, with a tool that inserts a field for the recipient's name at the cursor. */
export function TemplateTextField() {
  const { t } = useTranslation("templates");
  const { open, close } = useModalManager();
  const [fieldToInsert, setFieldToInsert] = useState<string>();
  const addFieldTool = {
    name: "add-dynamic-field",
    title: t("templates:components.form.toolbar.addDynamicField"),
    icon: <DynamicFieldIcon />,
    action: () =>
      void open({
        id: modalId,
        title: t("templates:modals.templateForm.title"),
        component: <TemplatesDynamicFieldModal handleClick={setFieldToInsert} handleClose={() => close(modalId)} />,
      }),
  };
  return (
    <TextEditor
      fieldName="text"
      markDirty
      title={t("templates:components.form.fieldLabel.text")}
      titleProps={required}
      exclude={excludedTools}
      customToolbarIcon={[addFieldTool]}
      template={fieldToInsert}
      onSetTemplate={() => setFieldToInsert(undefined)}
    />
  );
}
