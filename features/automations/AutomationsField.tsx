/*
 * Edits the list stored under "automations" in the surrounding form. The list's rows come from
 * useEditorList, and the types are watched separately to derive titles, the types still available
 * and whether another row can be added. A row without a type shows the type field first and its
 * inputs afterwards.
 */
import { memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { automationTypes, type AutomationType } from "#common/records/automation.ts";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { AutomationFields } from "./AutomationFields.tsx";
import { AutomationTypeField } from "./AutomationTypeField.tsx";
import { newAutomation, type AutomationFormValues } from "./rules.ts";

const name = "automations";
type Types = AutomationFormValues["type"][];
/**
 * Reduces the rows to their types, so typing in another field doesn't change the result. A form
 * without the list yields an empty array.
 */
const useTypes = (): Types =>
  useWatch({ name, compute: (rows: Pick<AutomationFormValues, "type">[] = []) => rows.map(({ type }) => type) });

const AutomationEditor = memo(function AutomationEditor({ index, markDirty }: { index: number; markDirty?: boolean }) {
  const types = useTypes();
  const type = types[index];
  // For the second row, "days" becomes "automations.1.days".
  const fieldName = (property: string) => `${name}.${index}.${property}`;
  // Also covers an index that has no watched row yet, where the type is undefined.
  if (!type) return <AutomationTypeField name={fieldName("type")} exclude={types} />;
  return <AutomationFields type={type satisfies AutomationType} fieldName={fieldName} markDirty={markDirty} />;
});

/** Edits the automations of a step, at most one of each type. */
export function AutomationsField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("automations");
  const list = useEditorList(name, newAutomation);
  // With ["mail", ""] the add button is disabled; when the second row becomes "test", it is
  // enabled again until each type is used.
  const types = useTypes();
  return (
    <DynamicBoxEditField
      {...list}
      showAlert={!list.fields.length}
      alert={t("automations:alert")}
      title={(_, index) => t(types[index] ? `automations:type.${types[index]}` : "automations:chooseType")}
      addButtonText={t("automations:buttons.add")}
      // only one automation at a time can be without a type
      addButtonDisabled={types.includes("") || automationTypes.every((type) => types.includes(type))}
      content={(_, index, isClone) => (
        <CloneFormWrapper isClone={isClone}>
          <AutomationEditor index={index} markDirty={markDirty} />
        </CloneFormWrapper>
      )}
    />
  );
}
