/*
 * Shows the role and the status of an employee, each only if the form's access allows it. The
 * status select offers what may follow the saved status, and a choice there also updates the
 * dismissal date in the same form. Two extras depend on comparing the saved status with the
 * selected one: a warning that an invitation will be cancelled, and a switch for inviting an
 * archived employee again.
 */
import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { UserStatus } from "#common/records/user.ts";
import type { Employee } from "#core/records/employee.ts";
import { RolesSingleSelectField } from "#features/roles/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { canSelectRole, useFormAccess, type FormAccess } from "./access.ts";
import { dismissalDateOn } from "./status.ts";

/** Statuses that can be selected, by the saved status. */
const nextStatuses: Record<UserStatus, UserStatus[]> = {
  active: ["active", "blocked", "archived"],
  blocked: ["active", "blocked", "archived"],
  invited: ["invited", "archived", "inactive"],
  inactive: ["archived", "inactive"],
  archived: ["archived", "inactive"],
};

/** Returns the statuses of the select. A later dismissal date makes a dismissed employee active, which cannot be selected directly. */
export const statusesFor = (stored: UserStatus, current: UserStatus | null): UserStatus[] => [
  ...new Set([...nextStatuses[stored], current ?? stored]),
];

/**
 * A new employee has no saved status from which the selectable ones could be derived.
 */
export const canSelectStatus = ({ canEdit, isNew }: FormAccess) => !isNew && canEdit("status");

export function AccessCard() {
  const access = useFormAccess();
  const field = useFormField("users");
  return (
    <div className="grid gap-x-4 gap-y-5 md:grid-cols-3">
      {canSelectRole(access) && <RolesSingleSelectField {...field("roleId")} required />}
      {canSelectStatus(access) && access.item && <Status saved={access.item} />}
    </div>
  );
}

/**
 * `saved` is the stored record, not the form's values, so the options and the notices stay based
 * on the stored status while the selection changes.
 */
function Status({ saved }: { saved: Employee }) {
  const { t } = useTranslation("users");
  const { can } = useFormAccess();
  const { getValues, setValue } = useFormContext();
  const field = useFormField("users");
  const stored = saved.status;
  // Other fields can change this value too, such as the dismissal date. With "archived" stored and
  // "active" in the form, `statusesFor` returns archived, inactive and active, so the select still
  // has an option for its value.
  const status: UserStatus | null = useWatch({ name: "status" });
  return (
    <>
      <InputSelectField
        {...field("status")}
        options={statusesFor(stored, status).map((value) => ({ value, label: t(`users:components.mainInfoBox.text.status.${value}`) }))}
        needUnregister={false}
        onChange={(selected, commit) => {
          // The date is derived from the new status, the date now in the form and the saved
          // record. It is set before `commit`, and marked as dirty because `setValue` does not do
          // that by default.
          setValue("dismissalDate", dismissalDateOn(selected as UserStatus, getValues("dismissalDate"), saved), { shouldDirty: true });
          commit();
        }}
      />
      {stored === "invited" && status !== stored && (
        <Alert severity="error" variant="outlined" className="md:col-span-full">
          {t("users:components.form.alert.cancelInvitation")}
        </Alert>
      )}
      {stored === "archived" && status === "inactive" && can("users.other.invite") && (
        <SwitchField {...field("isInvite")} className="md:col-span-full" />
      )}
    </>
  );
}
