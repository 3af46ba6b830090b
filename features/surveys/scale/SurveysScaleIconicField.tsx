/*
 * Lets the user set up an iconic scale by choosing an icon, a step and a maximum. The icon names
 * come from the common list and the drawings from the local record, so each option joins the two
 * by name. The step passes through `skipOneAndHalf` before it is taken over.
 */
import { useTranslation } from "react-i18next";
import { surveyIconicIcons as iconNames, type ScalePayload } from "#common/scales.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { surveyIconicIcons } from "./icons.tsx";
import { ScaleNumberField } from "./ScaleNumberField.tsx";

/** Skips the step of 1.5 icons, which is not supported: from 1 the field goes to 2, and back. */
function skipOneAndHalf(value: string, { step: previousStep }: ScalePayload) {
  // Other values pass through as the text they came in. For 1.5 the previous step gives the
  // direction: after 1 the result is "2", after 2 it is "1".
  if (Number(value) !== 1.5) return value;
  return Number(previousStep) === 1 ? "2" : "1";
}

export function SurveysScaleIconicField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  const options = iconNames.map((value) => {
    // The aliases are capitalised because JSX reads lowercase tags as HTML elements.
    const { icon: Icon, filled: Filled, color } = surveyIconicIcons[value];
    const icons = (
      <span className="flex gap-1" style={{ color: `var(--${color}-mark)` }}>
        <Filled fontSize={20} />
        <Icon fontSize={20} />
      </span>
    );
    return { value, label: t(`surveys:components.scale.icon.${value}`), icon: icons };
  });
  return (
    <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-3">
      <InputSelectField
        name="scale.payload.icon"
        label={t("surveys:components.scale.form.iconicField.fieldLabel.icon")}
        required
        markDirty={markDirty}
        needUnregister={false}
        options={options}
      />
      <ScaleNumberField type="iconic" property="step" markDirty={markDirty} adjust={skipOneAndHalf} />
      <ScaleNumberField type="iconic" property="max" markDirty={markDirty} />
    </div>
  );
}
