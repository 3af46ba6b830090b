/*
 * Lets the user pick the type of one rule from a modal list. The types of all rules are watched,
 * both to exclude those already in use and to recognise a selection that changes nothing. A real
 * change replaces the rule as a whole instead of only its type.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { offeredRules } from "#common/leavePolicies.ts";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import type { RuleValues } from "./values.ts";

const texts = "leave.policies:components.rules";
const typesOf = (rules: RuleValues[] = []) => rules.map(({ type }) => type);

/** Selects a rule. Each can be used once. */
export function LeavePolicyRulesSelectField({ index, className }: { index: number; className?: string }) {
  const { t } = useTranslation("leave");
  const { setValue } = useFormContext();
  const selectedTypes: string[] = useWatch({ name: "rules", compute: typesOf });
  // Names the entries of the list as well as the current selection, so both use the same
  // translation.
  const nameOf = (type: string) => t(`${texts}.list.${type}`);
  return (
    <SelectModalField
      fieldName={`rules.${index}.type`}
      required
      markDirty
      allowClear={false}
      className={className}
      label={t(`${texts}.label`)}
      placeholder={t(`${texts}.placeholder`)}
      list={offeredRules.map((id) => ({ id, name: nameOf(id) }))}
      exclude={selectedTypes}
      disableSortButton
      getSelectedName={nameOf}
      // replaces the whole rule, since the unit and value of the previous one have another meaning
      preventDefaultOnChange
      onChange={(type: string) => {
        // Picking the current type again keeps the entered unit and value. Another type discards
        // them: a rule with a metric and a value of 5 becomes an object with just the new type.
        // Validation runs at once, because the default change handling, which is prevented here,
        // doesn't take care of it.
        if (type !== selectedTypes[index]) setValue(`rules.${index}`, { type }, { shouldDirty: true, shouldValidate: true });
      }}
    />
  );
}
