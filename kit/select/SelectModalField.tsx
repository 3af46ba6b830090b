/*
 * Keeps one id as the value of a form field and shows the name of its record. `useSelectField`
 * reads the value and supplies the box props, and `getSelectedName` turns the id into text.
 */
import { ChevronUpDown16Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { firstOf } from "#core/lib/lists.ts";
import { differsAsText } from "../form/dirtyState.ts";
import type { SelectModalFieldProps } from "./fieldOptions.ts";
import { SelectedText, SelectFieldBox } from "./SelectFieldBox.tsx";
import { useSelectField } from "./useSelectField.ts";

/**
 * Defined outside the component, so the hook gets the same functions on every render.
 */
const singleSelection = {
  empty: "",
  differs: differsAsText,
  // A missing value becomes "", the same as `empty`.
  read: (value: unknown) => firstOf(value as string) || "",
  dialogData: (selectedId: string) => ({ selectedId }),
};

/** Field for a record, selected in a dialog. Its value is the id. */
export function SelectModalField(props: SelectModalFieldProps) {
  // Without `getSelectedName`, the placeholder is left out and a selected id shows no text.
  const { getSelectedName, placeholder, disabled, nameStatus } = props;
  const { t } = useTranslation("core");
  const { selected, box } = useSelectField(props, singleSelection);
  // The failure message replaces the name even if `getSelectedName` could return one.
  const hasFailed = nameStatus === "error";
  return (
    <SelectFieldBox {...box} disabled={disabled} placeholder={getSelectedName && placeholder} icon={<ChevronUpDown16Regular />}>
      <SelectedText isFaint={hasFailed}>
        {hasFailed ? t("core:components.loadFailed.message") : selected && getSelectedName?.(selected)}
      </SelectedText>
    </SelectFieldBox>
  );
}
