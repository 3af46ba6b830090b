/*
 * Edits a scale in two stages, depending on the value of the form field "scale". While it has no
 * type, buttons for the types are shown; choosing one fills in the default payload, which brings
 * up the matching editor and a preview. The reset button sets the field to null and so leads back
 * to the type selection. The parts share no state of their own: they communicate through the
 * surrounding form.
 */
import { ArrowResetRegular } from "@fluentui/react-icons";
import type { ComponentType } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { scaleTypes, type ScaleType } from "#common/kinds.ts";
import type { Scale } from "#common/scales.ts";
import { DynamicBoxEditFieldSelect } from "#kit/editors/DynamicBoxEditFieldSelect.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { setDerivedValue } from "#kit/form/dirtyState.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { useFieldMessage } from "#kit/form/useField.ts";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useFieldState } from "#kit/form/useFieldState.ts";
import { surveyScaleTypeIcons } from "../constants.tsx";
import { defaultPayloads } from "./defaultPayloads.ts";
import { ScalePreview } from "./ScalePreview.tsx";
import { SurveysScaleChoiceField } from "./SurveysScaleChoiceField.tsx";
import { SurveysScaleCustomField } from "./SurveysScaleCustomField.tsx";
import { SurveysScaleIconicField } from "./SurveysScaleIconicField.tsx";
import { SurveysScaleMoodField } from "./SurveysScaleMoodField.tsx";
import { SurveysScaleRatingField } from "./SurveysScaleRatingField.tsx";
import { SurveysScaleSliderField } from "./SurveysScaleSliderField.tsx";

/**
 * Typed as a full record, so a new scale type does not compile until it has an editor here.
 */
const editors: Record<ScaleType, ComponentType<{ markDirty?: boolean }>> = {
  mood: SurveysScaleMoodField,
  choice: SurveysScaleChoiceField,
  rating: SurveysScaleRatingField,
  iconic: SurveysScaleIconicField,
  slider: SurveysScaleSliderField,
  custom: SurveysScaleCustomField,
};
const texts = "surveys:components.formScaleField";
const typeButtons = scaleTypes.map((type) => ({
  type,
  icon: surveyScaleTypeIcons[type],
  title: `surveys:constants.scale.type.${type}`,
  color: "blue",
}));
/**
 * Used for the reset, which counts as a change by the user, unlike the defaults filled in by
 * `selectType`.
 */
const changeOptions = { shouldDirty: true, shouldValidate: true };

/** Selects the type of a scale, which determines its settings. */
function ScaleTypeSelect() {
  const form = useFormContext();
  const { error } = useFieldState("scale");
  const scrollRef = useErrorScroll<HTMLDivElement>(!!error);
  const message = useFieldMessage()(error);
  // The cast below holds because the buttons are built from `scaleTypes`, so no other string is
  // offered.
  function selectType(type: string) {
    // the default settings of a type do not count as changes by the user
    setDerivedValue(form, "scale", { type, payload: defaultPayloads[type as ScaleType]() });
    // Validates explicitly, since the call above asks for no validation. This updates the error
    // shown for the scale.
    void form.trigger("scale");
  }
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditFieldSelect
        typeButtons={typeButtons}
        columns={3}
        onSelect={selectType}
        showAlert={!!message}
        alertColor="error"
        alert={message}
      />
    </div>
  );
}

function ScaleEditor({ type, markDirty }: { type: ScaleType; markDirty?: boolean }) {
  const Editor = editors[type];
  return <Editor markDirty={markDirty} />;
}

/** Edits the scale in the form field "scale". */
export function SurveysScaleField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  const { setValue } = useFormContext();
  // Subscribes to the type only, so that editing a setting such as a label does not render the
  // whole card again.
  const type: ScaleType | undefined = useWatch({ name: "scale", compute: (scale: Scale | null) => scale?.type });
  const resetButton = type && (
    <TooltipIconButton
      title={t(`${texts}.button.refresh`)}
      onClick={({ currentTarget }) => {
        // Has to be looked up before the value is reset: once this button is removed from the
        // page, `closest` may no longer find the card. The timeout then lets the type buttons
        // appear before the first button in the card gets the focus.
        const card = currentTarget.closest(".CardBox");
        // Discards the settings along with the type. Choosing the same type again starts from its
        // defaults.
        setValue("scale", null, changeOptions);
        // moves the focus, since this button disappears too
        setTimeout(() => card?.querySelector("button")?.focus());
      }}
    >
      <ArrowResetRegular fontSize={20} />
    </TooltipIconButton>
  );
  return (
    <FormCard title={t(`${texts}.title`)} required headerProps={{ action: resetButton }} fieldNames={["scale"]}>
      {type ? (
        <>
          <ScaleEditor type={type} markDirty={markDirty} />
          <ScalePreview />
        </>
      ) : (
        <ScaleTypeSelect />
      )}
    </FormCard>
  );
}
