import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";

const texts = "analytics.schemas:components.form";

/** All kinds of schemas with their labels. Only the first of each can be selected; copies may have others. */
const kinds = {
  entity: { User: "user", Candidate: "candidate", Company: "company" },
  format: { text: "report", diagram: "diagram" },
  period: { range: "range", instance: "specific" },
};

/** Selects the subject, the period and the format of a schema, which determine the available properties and sections. */
export function KindFields({ disabled }: { disabled: boolean }) {
  const { t } = useTranslation("analytics.schemas");
  const { getValues, setValue } = useFormContext();
  const { confirm } = useModalManager();
  const button = (name: string) => t(`core:components.actionsMenu.modalButtons.${name}`);

  function change(commit: () => void) {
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
  return Object.entries(kinds).map(([name, words]) => (
    <InputSelectField
      key={name}
      name={name}
      required
      markDirty
      disabled={disabled}
      label={t(`${texts}.fieldLabel.${name}`)}
      options={Object.entries(words).map(([value, word]) => ({ value, label: t(`${texts}.fieldLabel.${word}`) }))}
      exclude={Object.keys(words).slice(1)}
      onChange={(_, commit) => change(commit)}
    />
  ));
}
