/*
 * Edits one step, addressed by its index in the form's `treads` array. While the step has no type,
 * only the type buttons appear; choosing one writes `type`, and the watch on it then brings up the
 * common fields and those of that type. The parts receive a field path instead of values, since
 * they read and write through the surrounding form context. They therefore work only inside a form
 * provider.
 */
import FormControlLabel from "@mui/material/FormControlLabel";
import Switch from "@mui/material/Switch";
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { processTreadTypes, type ProcessTreadType } from "#common/records/process.ts";
import { QuizzesMultiSelectField } from "#features/quizzes/public.ts";
import { SurveysMultiSelectField } from "#features/surveys/public.ts";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { treadTypeIcons } from "../icons.ts";
import { ProcessesFormChecklistOptions } from "./ProcessesFormChecklistOptions.tsx";
import { ProcessesFormResponsible } from "./ProcessesFormResponsible.tsx";

const texts = "processes:components.form.treads";

/**
 * Follows the order of `processTreadTypes`. A type added there also needs an entry in
 * `treadTypeIcons` and a text at `buttons.<type>`. `title` holds the text key, as no translation
 * function exists at module level.
 */
const typeButtons = processTreadTypes.map((type) => ({
  type,
  icon: treadTypeIcons[type],
  title: `${texts}.buttons.${type}`,
  color: "blue",
}));

/**
 * `path` already includes the checklist part, for example `treads.0.checklist`, so the name is
 * stored at `treads.0.checklist.name`.
 */
function Checklist({ path }: { path: string }) {
  const { t } = useTranslation("processes");
  return (
    <div className="flex flex-col gap-3">
      <InputTextField name={`${path}.name`} required markDirty label={t(`${texts}.checklist.inputField.label.name`)} />
      <LineTitle>{t(`${texts}.checklist.title.list`)}</LineTitle>
      <ProcessesFormChecklistOptions name={`${path}.options`} />
    </div>
  );
}

function SelfApproved({ path }: { path: string }) {
  const { t } = useTranslation("processes");
  const { trigger } = useFormContext();
  // Read from the top level of the form, because hiding applies to the whole process and affects
  // this switch in each step.
  const isHidden: boolean = useWatch({ name: "isHidden" });
  const label = t(`${texts}.inputField.label.selfApproved`);
  // shown as off, even if the value is on because of a draft, or because a colleague has hidden the process meanwhile
  if (isHidden) return <FormControlLabel disabled label={label} control={<Switch checked={false} />} />;
  return (
    <SwitchField
      name={`${path}.selfApproved`}
      markDirty
      label={label}
      onChange={(_event, _state, commit) => {
        // The rule for `responsible` reads `selfApproved`, so the new value must be stored before
        // the check runs, or the check would judge the old one. Switching off with no responsible
        // rows then shows the error at once, and switching on clears it.
        commit();
        // without self-approval, the step needs a responsible person
        void trigger(`${path}.responsible`);
      }}
    />
  );
}

/** Edits a step with the fields of its type. */
export const TreadEditor = memo(function TreadEditor({ index }: { index: number }) {
  const { t } = useTranslation("processes");
  const path = `treads.${index}`;
  // An empty string until the user picks a type. The watch re-renders this component on that
  // choice although its only prop, `index`, stays the same and `memo` would skip it.
  const type: ProcessTreadType | "" = useWatch({ name: `${path}.type` });
  const label = (name: string) => t(`${texts}.inputField.label.${name}`);
  // Must stay below the hooks, which have to run in the same order on every render, with or
  // without a type.
  if (!type) return <TypeSelectField name={`${path}.type`} typeButtons={typeButtons} alert={t(`${texts}.validation.required`)} />;
  return (
    <>
      <InputTextField name={`${path}.name`} required markDirty label={label("name")} />
      <TextEditor fieldName={`${path}.description`} title={label("description")} markDirty />
      {type === "form" && <SurveysMultiSelectField name={`${path}.surveyIds`} required markDirty fullWidthOptions autoload={false} />}
      {type === "test" && <QuizzesMultiSelectField name={`${path}.quizIds`} required markDirty fullWidthOptions autoload={false} />}
      {type === "checklist" && <Checklist path={`${path}.checklist`} />}
      <ProcessesFormResponsible name={`${path}.responsible`} />
      <SelfApproved path={path} />
    </>
  );
});
