/*
 * Edits blocks whose entries the user adds and removes, such as skills, languages, contacts or
 * portfolios. The block's path is extended to its list of entries, DynamicArrayField manages the
 * rows, and each row combines a picker for the name with buttons for the required flag. All values
 * live in the form under these paths, so nothing is passed back to the parent.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { LanguagesSingleSelectField } from "#features/languages/public.ts";
import { SkillsSingleSelectField } from "#features/skills/public.ts";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { AdditionalContactSelectField } from "#kit/person/AdditionalContactSelectField.tsx";
import { PlatformSelectField } from "#kit/select/PlatformSelectField.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { RequiredButtons } from "./RequiredButtons.tsx";

const texts = "surveys:components.form.field.application";

/** Pickers for entries that are ids of records. */
const recordPickers: Record<string, typeof SkillsSingleSelectField> = {
  skills: SkillsSingleSelectField,
  languages: LanguagesSingleSelectField,
};

/**
 * The kind chooses the picker, but each of them writes to the same name property, which holds
 * either an id or a fixed value such as "other".
 */
function EntryPicker({ name, kind }: { name: string; kind: string }) {
  const { t } = useTranslation("surveys");
  if (kind === "additionalContacts") return <AdditionalContactSelectField name={name} markDirty />;
  if (kind === "portfolios") return <PlatformSelectField name={name} markDirty />;
  // A kind that is not handled above must have a picker in recordPickers. Without one, Picker is
  // undefined and rendering throws.
  const Picker = recordPickers[kind]!;
  // The extra item stores "other" where the id of a record would stand, so readers of the name
  // have to expect both.
  return (
    <Picker
      name={name}
      label=""
      placeholder={t(`${texts}.placeholder.${kind}`)}
      extraItems={[{ id: "other", name: t(`${texts}.label.other`) }]}
      allowClear={false}
      markDirty
    />
  );
}

/**
 * The list passes a new content function on each render. As path and kind are plain strings, memo
 * still skips rows for which neither has changed.
 */
const Entry = memo(function Entry({ path, kind }: { path: string; kind: string }) {
  const { setValue } = useFormContext();
  // Each row watches its own flag, so toggling one does not re-render the others.
  const isRequired: boolean = useWatch({ name: `${path}.required` });
  return (
    <div className="flex items-start gap-2 max-sm:pr-9">
      <div className="min-w-0 flex-1">
        <EntryPicker name={`${path}.name`} kind={kind} />
      </div>
      <RequiredButtons
        isRequired={isRequired}
        onChange={(value) => setValue(`${path}.required`, value, { shouldDirty: true, shouldValidate: true })}
      />
    </div>
  );
});

/** Edits a block that asks for selected entries, such as certain skills. */
export function SurveysApplicationBlockEntriesField({ path, kind }: { path: string; kind: string }) {
  const { t } = useTranslation("surveys");
  // Rows are addressed by position: the third entry of block 4 has the path
  // "applicationBlocks.4.applicationBlockFields.2".
  const name = `${path}.applicationBlockFields`;
  return (
    <>
      <SwitchField name={`${path}.allowCustomOption`} label={t(`${texts}.label.custom`)} markDirty />
      <LineTitle>{t(`${texts}.label.${kind}`)}</LineTitle>
      <DynamicArrayField
        name={name}
        disableBorder
        disablePadding
        removeButtonClasses="max-sm:top-1! max-sm:right-0! max-sm:h-10!"
        // skills and languages have to be selected, while contacts and platforms start with "other"
        defaultValue={{ name: kind in recordPickers ? "" : "other", visible: true, required: true }}
        addText={t(`${texts}.button.label.${kind}`)}
        content={({ index }) => <Entry path={`${name}.${index}`} kind={kind} />}
      />
    </>
  );
}
