/*
 * Renders the editable list of a skill's levels inside a surrounding react-hook-form form.
 * `useEditorList` supplies the rows and their actions, `DynamicOptionEditField` lays them out, and
 * `Range` draws the two inputs of a row. Rows are bound to the form by position, so their order in
 * the list is the order that gets saved.
 */
import { memo } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { underHeading } from "#kit/editors/underHeading.ts";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { ColorSelectField } from "#kit/form/ColorSelectField.tsx";
import { FieldLabel } from "#kit/form/FieldLabel.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";

const texts = "skills:components.fieldGroup";

type RangeProps = { index: number; isClone: boolean; markDirty?: boolean };

/**
 * The props are plain values, so `memo` skips a row unless its index, clone state or `markDirty`
 * changes.
 */
const Range = memo(function Range({ index, isClone, markDirty }: RangeProps) {
  const { t } = useTranslation("skills");
  // The path follows the current position: the inputs of the first row are `ranges.0.color` and
  // `ranges.0.range`.
  const path = `ranges.${index}`;
  return (
    <CloneFormWrapper isClone={isClone}>
      <div className="flex gap-2 max-sm:flex-col max-sm:gap-3">
        <ColorSelectField
          name={`${path}.color`}
          label={t(`${texts}.fieldLabel.colorIndicator`)}
          markDirty={markDirty}
          className={`sm:w-1/3 ${underHeading}`}
        />
        <InputTextField
          name={`${path}.range`}
          label={t(`${texts}.fieldLabel.name`)}
          required
          markDirty={markDirty}
          className={`sm:flex-1 ${underHeading}`}
        />
      </div>
    </CloneFormWrapper>
  );
});

/** Edits the levels of a skill and their colors, with the highest level first. */
export function SkillsRangesFieldGroup({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("skills");
  const { errors } = useFormState({ name: "ranges" });
  // An added row starts with these values and has no id.
  const list = useEditorList("ranges", { color: "no_color", range: "" });
  // `errors.ranges` is also set when a single row is invalid, for example by an empty name. The
  // "required" message is therefore limited to a list without rows.
  const isMissing = !list.fields.length && !!errors.ranges;
  // The widths in the heading match those of the inputs in `Range`, so change them together. The
  // heading is hidden on narrow screens, where the inputs are stacked.
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={isMissing}
      alert={
        <>
          {isMissing && <strong className="block">{t("skills:components.forms.validation.ranges.required")}</strong>}
          {t(`${texts}.alert.range`)}
        </>
      }
      addButtonText={t(`${texts}.buttons.addRange`)}
      label={() => (
        <div className="flex gap-2 pr-10 text-xs text-muted max-sm:hidden">
          <span className="w-1/3">{t(`${texts}.fieldLabel.colorIndicator`)}</span>
          <span className="flex-1">
            <FieldLabel required>{t(`${texts}.fieldLabel.name`)}</FieldLabel>
          </span>
        </div>
      )}
      content={(_, index, isClone) => <Range {...{ index, isClone, markDirty }} />}
    />
  );
}
