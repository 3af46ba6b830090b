/*
 * Edits a list of studies within the surrounding react-hook-form form. `EducationInfo` supplies
 * the texts and the value of a new entry, and `EducationField` renders one entry. The two years
 * and the checkbox depend on each other: a change to one is stored first, and then the others are
 * validated again. Ticking the checkbox also empties the end year and disables its field.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicArrayField } from "../editors/DynamicArrayField.tsx";
import { CheckboxField } from "../form/CheckboxField.tsx";
import { InputNumberField } from "../form/InputNumberField.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { fieldLine, type PersonListProps, type PersonRowProps } from "./personLists.ts";

export type Education = {
  university: string;
  specialty?: string | null;
  degree?: string | null;
  /** Text in forms, a number in records. */
  startYear?: number | string | null;
  endYear?: number | string | null;
  currentlyStudying?: boolean;
};

const texts = "core:components.educationInfo";
/**
 * A function rather than a constant, so an app left open over New Year gets the new year at the
 * next render.
 */
const thisYear = () => new Date().getFullYear();
const newEducation: Education = { university: "", degree: "", startYear: "", endYear: "" };

export function EducationInfo({ name = "educations", fieldBoxClasses, markDirty = false, className, status }: PersonListProps) {
  const { t } = useTranslation("core");
  return (
    <DynamicArrayField
      {...{ name, className, status }}
      defaultValue={newEducation}
      emptyText={t(`${texts}.informText.noEducation`)}
      addText={t(`${texts}.buttonLabel.addEducation`)}
      removeText={t("core:components.educationField.tooltip.delete")}
      content={({ index }) => <EducationField {...{ index, markDirty }} rootName={name} className={fieldBoxClasses} />}
    />
  );
}

const EducationField = memo(function EducationField({ rootName, index, className = "", markDirty }: PersonRowProps) {
  const { t } = useTranslation("core");
  const { setValue, trigger } = useFormContext();
  const path = `${rootName}.${index}`;
  // The flag is undefined in new entries, hence the conversion to a boolean.
  const isStudying = !!useWatch({ name: `${path}.currentlyStudying` });
  // The property serves as both the end of the path and the translation key: `degree` in the first
  // entry gives `educations.0.degree`. Renaming a property therefore affects the translations too.
  const field = (property: keyof Education) => ({
    name: `${path}.${property}`,
    label: t(`core:components.educationField.${property}`),
    markDirty,
  });
  // `other` is the opposite year, so the two calls below must name the properties in reverse
  // order.
  const year = (property: "startYear" | "endYear", other: keyof Education) => ({
    ...field(property),
    fallbackValue: thisYear(),
    className: "sm:flex-1",
    // `commit` has to come first, because `trigger` validates the stored values and would
    // otherwise compare the other year with the old one.
    onChange: (_: unknown, commit: () => void) => {
      commit();
      // The validity of each year depends on the other one.
      void trigger(`${path}.${other}`);
    },
  });
  return (
    <div className={`@container flex flex-col gap-3 ${className}`}>
      <div className={fieldLine}>
        <InputTextField {...field("university")} required />
        <InputTextField {...field("specialty")} required />
      </div>
      {/* The checkbox wraps below the years if necessary. */}
      <div className={`${fieldLine} sm:flex-wrap`}>
        <InputTextField {...field("degree")} required className="sm:flex-2" />
        <InputNumberField {...year("startYear", "endYear")} />
        <InputNumberField {...year("endYear", "startYear")} disabled={isStudying} />
        <div className="sm:@max-2xl:basis-full sm:@2xl:mt-5 sm:@2xl:flex-[1.2]">
          <CheckboxField
            {...field("currentlyStudying")}
            onChange={(_, isOn, commit) => {
              // Runs only on ticking. Unticking enables the field again but does not bring back
              // the earlier year. The empty text matches the value in `newEducation`.
              if (isOn) setValue(`${path}.endYear`, "", { shouldDirty: true });
              // Stored first, because the validation of the years depends on it.
              commit();
              void trigger([`${path}.startYear`, `${path}.endYear`]);
            }}
          />
        </div>
      </div>
    </div>
  );
});
