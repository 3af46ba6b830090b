import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";

const texts = "analytics.schemas:components.form";

/**
 * Options of each field, with the translation keys of their labels. Only the first option of a field can be selected; the others are for
 * displaying existing schemas.
 */
const optionsByField = {
  entity: { User: "user", Candidate: "candidate", Company: "company" },
  format: { text: "report", diagram: "diagram" },
  period: { range: "range", instance: "specific" },
};

/** Selects the subject, the period and the format of a schema, which determine the available figures. Changes delete all sections. */
export function KindFields({ disabled }: { disabled: boolean }) {
  const { t } = useTranslation("analytics.schemas");
  const { getValues, setValue } = useFormContext();
  const { confirm } = useModalManager();
  const button = (name: string) => t(`core:components.actionsMenu.modalButtons.${name}`);

  function confirmChange(commit: () => void) {
    if (!getValues("sections").length) return commit();
    void confirm({
      title: t(`${texts}.confirm.title`),
      message: t(`${texts}.confirm.message`),
      caption: button("submit"),
      cancelCaption: button("cancel"),
      color: "error",
      onConfirm() {
        setValue("sections", [], { shouldDirty: true });
        commit();
      },
    });
  }
  return Object.entries(optionsByField).map(([name, labelKeys]) => (
    <InputSelectField
      key={name}
      name={name}
      required
      markDirty
      disabled={disabled}
      label={t(`${texts}.fieldLabel.${name}`)}
      options={Object.entries(labelKeys).map(([value, labelKey]) => ({ value, label: t(`${texts}.fieldLabel.${labelKey}`) }))}
      exclude={Object.keys(labelKeys).slice(1)}
      onChange={(_, commit) => confirmChange(commit)}
    />
  ));
}
