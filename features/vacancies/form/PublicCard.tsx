/*
 * Edits how a vacancy appears to the public, in a collapsible card with a publish switch in its
 * header. The switch writes `isPublished` straight to the form, so it changes nothing on the
 * server until the form is saved. The body holds the short description and one switch for each
 * name in `publicFields`.
 */
import Alert from "@mui/material/Alert";
import Switch from "@mui/material/Switch";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";

const texts = "vacancies:components.form";
/**
 * These are form field names and translation keys at once, so a new entry also needs a text under
 * `fieldLabel`.
 */
const publicFields = ["publicSalary", "publicEmploymentType", "publicExperience", "publicOffice"];

function PublishSwitch() {
  const { t } = useTranslation("vacancies");
  const { setValue } = useFormContext();
  // Can be undefined while the form has no value for it, hence the `!!` at `checked`: a switch
  // that starts with undefined would be uncontrolled.
  const isPublished: boolean = useWatch({ name: "isPublished" });
  // The label names what a click will do, not the current state: a published vacancy gets the
  // "unpublish" text, both as tooltip and as accessible name.
  const label = t(`${texts}.sectionTitle.${isPublished ? "unpublish" : "publish"}`);
  return (
    <DescriptionTooltip title={label}>
      <Switch
        checked={!!isPublished}
        onChange={(_, isOn) => setValue("isPublished", isOn, { shouldDirty: true })}
        slotProps={{ input: { "aria-label": label } }}
      />
    </DescriptionTooltip>
  );
}

/** Edits whether the vacancy is published on the career site, its short description and which details are public. */
export function PublicCard() {
  const { t } = useTranslation("vacancies");
  return (
    <FormCard
      title={t(`${texts}.sectionTitle.public`)}
      collapsible
      // closed at first
      collapseStartState
      fieldNames={["publicShortDescription"]}
      headerProps={{ action: <PublishSwitch /> }}
    >
      <TextEditor fieldName="publicShortDescription" title={t(`${texts}.sectionTitle.publicShortDescription`)} markDirty />
      <h3 className="text-sm font-semibold text-ink">{t(`${texts}.sectionTitle.keyInformation`)}</h3>
      <Alert severity="info">{t(`${texts}.publicAlertInfo`)}</Alert>
      <div className="grid gap-x-4 gap-y-2 sm:grid-cols-2">
        {publicFields.map((name) => (
          <SwitchField key={name} name={name} label={t(`${texts}.fieldLabel.${name}`)} markDirty />
        ))}
      </div>
    </FormCard>
  );
}
