/*
 * Edits a list of employers within the surrounding react-hook-form form. `ExperienceInfo` supplies
 * the texts and the value of a new entry, and `ExperienceField` renders one entry. The latter
 * watches `isCurrent`, disables the end date while it is set and has `useClearedEndDate` remove a
 * date already entered. That hook treats loaded data differently from later changes.
 */
import { memo, useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { DynamicArrayField } from "../editors/DynamicArrayField.tsx";
import { setDerivedValue } from "../form/dirtyState.ts";
import { CheckboxField } from "../form/CheckboxField.tsx";
import { DateField } from "../form/DateField.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { TextEditor } from "../markdown/TextEditor.tsx";
import { fieldLine, type PersonListProps, type PersonRowProps } from "./personLists.ts";

export type Experience = {
  company: string;
  position: string;
  /** Current employer, without an end date. */
  isCurrent?: boolean;
  startDate?: DateValue;
  endDate?: DateValue;
  note?: string | null;
};

const texts = "core:components.experienceInfo";
/**
 * The dates and the note stay undefined until they are filled in.
 */
const newExperience: Experience = { company: "", position: "", isCurrent: false };

export function ExperienceInfo({ name = "experiences", fieldBoxClasses, markDirty = false, className, status }: PersonListProps) {
  const { t } = useTranslation("core");
  return (
    <DynamicArrayField
      {...{ name, className, status }}
      defaultValue={newExperience}
      emptyText={t(`${texts}.informText.noExperience`)}
      addText={t(`${texts}.buttonLabel.addExperience`)}
      removeText={t("core:components.experienceField.tooltip.delete")}
      content={({ index }) => <ExperienceField {...{ index, markDirty }} rootName={name} className={fieldBoxClasses} />}
    />
  );
}

/** Clears the end date of a current employer. */
function useClearedEndDate(path: string, isCurrent: boolean) {
  const form = useFormContext();
  // False only during the first run of the effect, which sees the initial data and not a click.
  const isMounted = useRef(false);
  // Reads the end date with `getValues` instead of watching it, so the flag is the only
  // dependency.
  useEffectOn(() => {
    const name = `${path}.endDate`;
    if (isCurrent && form.getValues(name)) {
      // Only a change by the user marks the form as dirty.
      if (isMounted.current) {
        form.setValue(name, null, { shouldDirty: true });
        // Both dates are validated again, because earlier results were based on the removed end
        // date.
        void form.trigger([`${path}.startDate`, name]);
      } else setDerivedValue(form, name, null);
    }
    // Set outside the condition, so the first run counts even if there was nothing to clear.
    // Otherwise, the user's first tick would be taken for initial data and would not mark the form
    // as dirty.
    isMounted.current = true;
  }, [isCurrent]);
}

export const ExperienceField = memo(function ExperienceField({ rootName, index, className = "", markDirty }: PersonRowProps) {
  const { t } = useTranslation("core");
  const { timezone } = useTimezone();
  const path = `${rootName}.${index}`;
  const isCurrent = !!useWatch({ name: `${path}.isCurrent` });
  useClearedEndDate(path, isCurrent);
  // Separate from `field`, because `TextEditor` takes the label as `title` and the path as
  // `fieldName`.
  const label = (property: keyof Experience) => t(`core:components.experienceField.${property}`);
  const field = (property: keyof Experience) => ({ name: `${path}.${property}`, label: label(property), markDirty });
  return (
    <div className={`flex flex-col gap-3 ${className}`}>
      <div className={fieldLine}>
        <InputTextField {...field("company")} required />
        <InputTextField {...field("position")} required />
      </div>
      <div className={fieldLine}>
        <DateField {...field("startDate")} trigger={`${path}.endDate`} timezone={timezone} />
        <DateField {...field("endDate")} trigger={`${path}.startDate`} timezone={timezone} disabled={isCurrent} />
      </div>
      <CheckboxField {...field("isCurrent")} />
      <TextEditor fieldName={`${path}.note`} title={label("note")} markDirty={markDirty} />
    </div>
  );
});
