/*
 * Lays out the personal fields in a grid and decides for each part whether it is hidden, disabled
 * or editable. Rights and the current item come from the form's access context, so the component
 * takes no props and must be rendered inside that provider.
 */
import { useTranslation } from "react-i18next";
import { candidateBirthDays } from "#common/birthDays.ts";
import { phoneSeparators } from "#common/formats.ts";
import { candidateStatuses } from "#common/records/candidate.ts";
import { GendersSingleSelectField } from "#features/genders/public.ts";
import { useToday } from "#features/users/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { EmailNotice } from "#kit/person/form/EmailNotice.tsx";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { useCandidateRequests } from "../requests.ts";
import { useFormAccess } from "./access.ts";

/** Edits the candidate's name and contact details. Users who can only archive candidates see the status and the disabled birth date. */
export function MainFields() {
  const { t } = useTranslation("candidates");
  const { canEdit, can, isNew, item } = useFormAccess();
  const { findByEmail } = useCandidateRequests();
  // The limits of the birth date are derived from today's date, so they move with it.
  const birthDays = candidateBirthDays(useToday());
  const field = useFormField("candidates");
  // One right, that for the first name, governs the whole block: the other names, email and phone
  // disappear without it, while gender and birth date are merely disabled.
  const canEditName = canEdit("firstName");
  // Gender and status each depend on a permission of their own, so the number of cells before the
  // email varies; its fixed first column makes the contact details start a new row regardless. The
  // email notice gets null for a new candidate, even if the context holds an item, as there is no
  // saved record to compare with yet.
  return (
    <div className="grid gap-x-4 gap-y-5 md:grid-cols-3">
      {canEditName && (
        <>
          <InputTextField {...field("firstName")} required autoCompleteOff />
          <InputTextField {...field("lastName")} required autoCompleteOff />
          <InputTextField {...field("middleName")} autoCompleteOff />
        </>
      )}
      {can("genders.module.write") && <GendersSingleSelectField name="genderId" markDirty disabled={!canEditName} />}
      <DateField
        {...field("birthDate")}
        placeholder={t("candidates:components.form.fieldPlaceholder.birthDate")}
        minDateTime={birthDays.first}
        maxDateTime={birthDays.last}
        disabled={!canEditName}
      />
      {can("candidates.archive.delete") && (
        <InputSelectField
          {...field("status")}
          options={candidateStatuses.map((value) => ({ value, label: t(`candidates:constants.status.${value}`) }))}
        />
      )}
      {canEditName && (
        <>
          <InputTextField {...field("email")} autoCompleteOff className="md:col-start-1" />
          <InputTextField {...field("phone")} autoCompleteOff ignorePattern={phoneSeparators} />
          <EmailNotice feature="candidates" find={findByEmail} item={isNew ? null : item} />
        </>
      )}
    </div>
  );
}
