/*
 * Shows the automations of one step in a vacancy and lets the user add, edit or delete the
 * vacancy's own. The form field called `name` is the single source of the own automations: the
 * rows are derived from it, and each change writes a whole new array back. The dialog only returns
 * values through `onSubmit`, so nothing is stored here until it is submitted. The step's
 * automations serve as read-only rows while there are no own ones to show.
 */
import { DeleteRegular, EditRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { automationTypes } from "#common/records/automation.ts";
import {
  useAutomationDialog,
  useAutomationRow,
  useEditedAutomation,
  type AutomationEntry,
  type AutomationFormValues,
} from "#features/automations/public.ts";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { textOf } from "#kit/text/textOf.ts";

type StepAutomationsProps = {
  /** Form field with the vacancy's own automations. */
  name: string;
  /** Whether the user switched on own automations for the vacancy. Otherwise, those of the step itself are shown. */
  isCustomized: boolean;
  stepAutomations?: AutomationEntry[] | null;
};

/** Edits the automations of a vacancy's step. */
export function StepAutomations({ name, isCustomized, stepAutomations }: StepAutomationsProps) {
  // Both namespaces are needed, because the alert below takes its text from "automations".
  const { t } = useTranslation(["vacancies", "automations"]);
  const { setValue } = useFormContext();
  // The fallback covers a field without a value, so that the code below can rely on an array.
  const ownAutomations: AutomationFormValues[] = useWatch({ name }) ?? [];
  const openDialog = useAutomationDialog();
  const rowOf = useAutomationRow();
  const toEntry = useEditedAutomation();
  // Types already in use are excluded in the dialog, and the add button is disabled once every
  // type is taken.
  const types = ownAutomations.map(({ type }) => type);

  // Marks the form as dirty. Callers pass a new array and leave the watched one unchanged.
  const setAutomations = (next: AutomationFormValues[]) => setValue(name, next, { shouldDirty: true });
  // Turns form values into a row in two steps: `toEntry` makes an entry of them, and `rowOf` makes
  // a row of that entry. The menu is added on top, so the step's rows, which skip this function,
  // do not get it.
  function ownRow(values: AutomationFormValues, index: number): InfoBoxRow {
    const row = rowOf(toEntry(values));
    // Unique as long as a type occurs once per step, for example "steps.0.automations." followed
    // by the type. The row's text gets an element id derived from it.
    const id = `${name}.${values.type}`;
    return {
      ...row,
      text: <span id={nameIdOf(id)}>{row.text}</span>,
      iconClassName: "text-accent-ink",
      actions: [
        <ActionsMenu
          key="menu"
          id={id}
          items={[
            {
              type: "action",
              text: t("vacancies:components.actionMenu.title.edit"),
              icon: <EditRegular />,
              isDefault: true,
              action: () =>
                openDialog({
                  prefilled: values,
                  exclude: types,
                  // `with` copies the array and replaces one element: index 1 of [a, b, c] gives
                  // [a, changed, c].
                  onSubmit: (changed) => setAutomations(ownAutomations.with(index, changed)),
                }),
            },
            { type: "divider" },
            {
              type: "action",
              text: t("vacancies:components.actionMenu.title.delete"),
              icon: <DeleteRegular />,
              color: "error",
              isDelete: true,
              subject: textOf(row.text),
              // `toSpliced` also copies: removing index 1 of [a, b, c] gives [a, c].
              action: () => setAutomations(ownAutomations.toSpliced(index, 1)),
            },
          ]}
        />,
      ],
    };
  }
  // the automations of the step itself apply until the vacancy has its own
  const showsOwnAutomations = isCustomized && ownAutomations.length > 0;
  // With the switch off, the step's rows are shown even if the field still holds own automations.
  const rows = showsOwnAutomations ? ownAutomations.map(ownRow) : (stepAutomations ?? []).map(rowOf);
  // With the switch on, no own automations and two on the step, the two rows appear with an
  // explanation. If the step has none either, there is nothing to explain and the alert stays
  // away.
  const needsExplanation = isCustomized && !showsOwnAutomations && rows.length > 0;
  return (
    <>
      {needsExplanation && <Alert severity="info">{t("automations:source.step")}</Alert>}
      <InfoRows list={rows} className="grid-cols-1 empty:hidden" />
      {isCustomized && (
        <AddButton
          disabled={automationTypes.every((type) => types.includes(type))}
          onClick={() => openDialog({ exclude: types, onSubmit: (added) => setAutomations([...ownAutomations, added]) })}
        >
          {t("vacancies:components.stepsField.button.addAutomation")}
        </AddButton>
      )}
    </>
  );
}
