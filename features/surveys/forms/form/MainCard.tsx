/*
 * Edits the name, status, type and anonymity of a survey. The inputs belong to the surrounding
 * react-hook-form form, and the type also governs values outside this card: selecting another one
 * resets the scale, the questions and the application blocks. The select hands the new type to the
 * function from `useTypeChange` together with `commit`, so the change takes effect only when that
 * function decides to go on.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { surveyStatuses, type SurveyType } from "#common/records/survey.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { setDerivedValue } from "#kit/form/dirtyState.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { defaultBlocks } from "#common/applicationBlocks.ts";

const texts = "surveys:components.form";
/** Types that users can select; others are created by the service. */
const selectableTypes: SurveyType[] = ["data", "survey", "evaluation", "application"];
/**
 * Used both for the reset on a change of type and for the disabled switch, so the two follow the
 * same rule.
 */
const isNeverAnonymous = (type: string) => type === "evaluation" || type === "application";

/**
 * Returns a function that changes the type of the survey. This removes all questions, so the user has to confirm the change. `commit` sets
 * the selected type.
 */
function useTypeChange() {
  const { t } = useTranslation("surveys");
  const form = useFormContext();
  const { confirm } = useModalManager();
  const setField = (name: string, value: unknown) => form.setValue(name, value, { shouldDirty: true });
  const text = (name: string) => t(`${texts}.confirm.changeType.${name}`);

  return (type: string, commit: () => void) => {
    function change() {
      setField("scale", null);
      setField("fields", []);
      // the initial blocks of the type do not count as changes by the user
      setDerivedValue(form, "applicationBlocks", type === "application" ? defaultBlocks() : []);
      // The switch is disabled for these types, so the user could not turn off a value of `true`
      // left over from the previous type.
      if (isNeverAnonymous(type)) setField("isAnonymous", false);
      commit();
    }
    // Selecting the current type again must not clear the questions.
    if (type === form.getValues("type")) return;
    // Only existing questions call for a confirmation; with an empty list, the change is made at
    // once. Until the user confirms, nothing in the form has been touched, so cancelling has
    // nothing to undo.
    if (!form.getValues("fields").length) change();
    else
      confirm({
        title: text("title"),
        message: text("message"),
        caption: text("button.submit"),
        cancelCaption: text("button.cancel"),
        color: "primary",
        onConfirm: change,
      });
  };
}

export function MainCard({ isNew }: { isNew: boolean }) {
  const { t } = useTranslation("surveys");
  // Watching the type renders the card again after a change, which updates the switch and its
  // tooltip.
  const type: SurveyType = useWatch({ name: "type" });
  const changeType = useTypeChange();
  const field = (name: string) => ({ name, label: t(`${texts}.fieldLabel.${name}`), markDirty: true });
  // The type can be selected only while the survey is new. For an existing one the select is not
  // rendered, so this card cannot clear its questions.
  return (
    <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-2">
      <InputTextField {...field("name")} required className="md:col-span-full" />
      <InputSelectField
        {...field("status")}
        required
        needUnregister={false}
        options={surveyStatuses.map((value) => ({ value, label: t(`surveys:constants.status.${value}`) }))}
      />
      {isNew && (
        <InputSelectField
          {...field("type")}
          required
          needUnregister={false}
          onChange={changeType}
          options={selectableTypes.map((value) => ({ value, label: t(`surveys:constants.type.${value}`) }))}
        />
      )}
      <div className="flex items-center gap-1 md:col-span-full">
        <SwitchField {...field("isAnonymous")} disabled={isNeverAnonymous(type)} />
        {isNeverAnonymous(type) && <TooltipIcon title={t(`${texts}.tooltip.evaluationAnon`)} />}
      </div>
    </div>
  );
}
