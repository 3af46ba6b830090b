/*
 * Edits the personal and contact data of an employee, and for a new one offers to send an
 * invitation. Names and email are always rendered, while the other fields depend on permissions
 * and on whether users edit their own profile. The email field is disabled instead of hidden if it
 * may not be changed, which includes employees who have more permissions than the user.
 * `EmailNotice` receives the lookup from `useFindByEmail` and the record to compare with.
 */
import { useTranslation } from "react-i18next";
import { phoneSeparators } from "#common/formats.ts";
import { GendersSingleSelectField } from "#features/genders/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TimeZoneSelectField } from "#kit/select/TimeZoneSelectField.tsx";
import { EmailNotice } from "#kit/person/form/EmailNotice.tsx";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { useFormAccess } from "./access.ts";
import { useFindByEmail } from "./useFindByEmail.ts";

export function MainCard() {
  const { section, namespace, canEdit, can, isNew, employeeHasMorePermissions, item } = useFormAccess();
  const { t } = useTranslation(namespace);
  // On their own page, users can set their gender without the permission `genders.module.write`,
  // which is required elsewhere.
  const isOwnPage = section === "profile";
  const find = useFindByEmail();
  // A new form can already have an item, filled from a candidate. That item must not reach
  // `EmailNotice`, or the candidate's address would pass for the record's own unchanged one.
  const isFromCandidate = isNew && item?.candidate;
  const field = useFormField(namespace);
  return (
    <div className="grid gap-x-4 gap-y-5 md:grid-cols-3">
      <InputTextField {...field("firstName")} required autoCompleteOff />
      <InputTextField {...field("lastName")} required autoCompleteOff />
      <InputTextField {...field("middleName")} autoCompleteOff />
      {canEdit("genderId") && (isOwnPage || can("genders.module.write")) && <GendersSingleSelectField name="genderId" markDirty />}
      {canEdit("birthDate") && (
        <DateField {...field("birthDate")} placeholder={t(`${namespace}:components.form.fieldPlaceholder.birthDate`)} />
      )}
      {/* users change their own time zone in the settings of their profile */}
      {canEdit("timezone") && !isOwnPage && <TimeZoneSelectField markDirty />}
      <InputTextField {...field("email")} required autoCompleteOff disabled={employeeHasMorePermissions || !canEdit("email")} />
      {canEdit("phone") && <InputTextField {...field("phone")} autoCompleteOff ignorePattern={phoneSeparators} />}
      {/* without an item, the candidate's email address is checked too, although the user has not changed it */}
      <EmailNotice feature="users" find={find} item={isFromCandidate ? null : item} />
      {isNew && can("users.other.invite") && (
        <div className="md:col-span-full">
          <SwitchField {...field("isInvite")} />
        </div>
      )}
    </div>
  );
}
