/*
 * Edits an array of contacts within the surrounding react-hook-form form. `AdditionalContactInfo`
 * supplies the headings, the texts and the value of a new line, and its `content` function renders
 * an `AdditionalContactRow` for an index. The rows address their fields by paths such as
 * `contacts.0.value`, so the form holds the values, not the components. The type chosen in a row
 * determines its icon and which characters its value ignores.
 */
import InputAdornment from "@mui/material/InputAdornment";
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { phoneSeparators, invisibleCharacters } from "#common/formats.ts";
import type { ContactType } from "#common/kinds.ts";
import { contactTypeIcons } from "../constants/contactTypeIcons.ts";
import { LineArrayField } from "../editors/LineArrayField.tsx";
import { underHeading } from "../editors/underHeading.ts";
import { CheckboxField } from "../form/CheckboxField.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { DescriptionTooltip } from "../list/DescriptionTooltip.tsx";
import { AdditionalContactSelectField } from "./AdditionalContactSelectField.tsx";
import { denseLine, type PersonListProps, type PersonRowProps } from "./personLists.ts";

export type Contact = {
  type: ContactType;
  value: string;
  note?: string | null;
  /** Emergency contact. */
  primary?: boolean;
};

const texts = "core:components.additionalContactInfo";
/** Characters to remove from contacts, by type. */
const ignoredCharacters: Partial<Record<ContactType, RegExp>> = { phone: phoneSeparators, email: invisibleCharacters };
/**
 * The type `other` has no entry in `ignoredCharacters`, so a new line ignores no characters until
 * phone or email is chosen.
 */
const newContact: Contact = { type: "other", value: "", note: "", primary: false };

/** Editor for a person's further contacts. */
export function AdditionalContactInfo({ name = "contacts", fieldBoxClasses, markDirty = false, className, status }: PersonListProps) {
  const { t } = useTranslation("core");
  // The first three headings use the same flex classes as the fields in `AdditionalContactRow`.
  // Change both together, or the columns no longer line up. The last heading is blank because the
  // checkbox has its own label.
  return (
    <LineArrayField
      {...{ name, className, status }}
      columns={[
        { label: t(`${texts}.dropdownLabel.type`), className: "min-w-28 flex-2" },
        { label: t(`${texts}.dropdownLabel.value`), className: "flex-4", required: true },
        { label: t(`${texts}.dropdownLabel.note`), className: "flex-4" },
        { label: "", className: "w-16" },
      ]}
      defaultValue={newContact}
      emptyText={t(`${texts}.informText.noAdditionalContacts`)}
      addText={t(`${texts}.buttonLabel.addContact`)}
      removeText={t(`${texts}.tooltip.deleteContact`)}
      content={({ index }) => <AdditionalContactRow {...{ index, markDirty }} rootName={name} className={fieldBoxClasses} />}
    />
  );
}

/**
 * With `memo`, a row is skipped while its props stay equal. A new type still gets through, because
 * the row subscribes to it itself.
 */
export const AdditionalContactRow = memo(function AdditionalContactRow({ rootName, index, className = "", markDirty }: PersonRowProps) {
  const { t } = useTranslation("core");
  const { getValues, trigger } = useFormContext();
  const path = `${rootName}.${index}`;
  // Watches only the type of this row, so typing a value or note does not render the row through
  // this hook.
  const type: ContactType = useWatch({ name: `${path}.type` });
  const Icon = contactTypeIcons[type] ?? contactTypeIcons.other;
  // Used for both the tooltip and the checkbox, whose label is left to screen readers from the
  // `sm` breakpoint on.
  const emergencyLabel = t(`${texts}.tooltip.title`);
  return (
    <div className={`${denseLine} ${className}`}>
      <AdditionalContactSelectField
        name={`${path}.type`}
        label={t(`${texts}.dropdownLabel.type`)}
        markDirty={markDirty}
        onChange={(_, commit) => {
          // The type must be stored before `trigger` runs, or the value would be checked against
          // the previous type. An empty value is not validated, so choosing a type first does not
          // report the required value as missing.
          commit();
          // The format depends on the type, so the value is validated again.
          if (getValues(`${path}.value`)) void trigger(`${path}.value`);
        }}
        className={`sm:min-w-28 sm:flex-2 ${underHeading}`}
      />
      <InputTextField
        name={`${path}.value`}
        label={t(`${texts}.dropdownLabel.value`)}
        required
        markDirty={markDirty}
        ignorePattern={ignoredCharacters[type]}
        className={`sm:flex-4 ${underHeading}`}
        InputProps={{
          startAdornment: (
            <InputAdornment position="start">
              <Icon fontSize={16} />
            </InputAdornment>
          ),
        }}
      />
      <InputTextField
        name={`${path}.note`}
        label={t(`${texts}.dropdownLabel.note`)}
        markDirty={markDirty}
        className={`sm:flex-4 ${underHeading}`}
      />
      <DescriptionTooltip title={emergencyLabel}>
        <span className="flex-none sm:w-6">
          <CheckboxField
            name={`${path}.primary`}
            label={emergencyLabel}
            markDirty={markDirty}
            className="sm:-ml-1! sm:[&>.MuiFormControlLabel-label]:sr-only"
          />
        </span>
      </DescriptionTooltip>
    </div>
  );
});
