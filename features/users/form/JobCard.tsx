/*
 * Edits the employment dates, the dismissal, the place in the company and the salary. `JobCard`
 * watches the hire date, which limits the other dates, and renders the pickers that the user's
 * permissions leave over. Fields affect each other through the shared form: a dismissal date sets
 * the dismissal type and the status, and clearing the position clears the level.
 */
import InputAdornment from "@mui/material/InputAdornment";
import { useState, type ComponentType } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import { DepartmentsSingleSelectField } from "#features/departments/public.ts";
import { EmploymentsSingleSelectField } from "#features/employments/public.ts";
import { LevelsSingleSelectField } from "#features/levels/public.ts";
import { LocationsSingleSelectField } from "#features/locations/public.ts";
import { PositionsSingleSelectField } from "#features/positions/public.ts";
import { TimetablesSingleSelectField } from "#features/timetables/public.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CurrenciesSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { currencySymbol } from "#kit/select/currencies.ts";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { DismissalTypeSelectField } from "../actions/DismissalTypeSelectField.tsx";
import { UsersSingleSelectField } from "../pickers.tsx";
import { useFormAccess, type FormAccess } from "./access.ts";
import { statusOnDismissal, timingOf } from "./status.ts";

/**
 * `JobCard` passes a `Field` only its name and `markDirty`, so pickers that need more are wrapped
 * in components further down. These must remain function declarations, which are hoisted, because
 * the list refers to them before they are defined.
 */
type Picker = { property: string; permission?: Permission; Field: ComponentType<SelectFieldOptions & { name?: string }> };

/** Pickers for the department, position and other job data, in the order of the form. */
const pickers: Picker[] = [
  { property: "departmentId", permission: "departments.module.read", Field: DepartmentsSingleSelectField },
  { property: "positionId", permission: "positions.module.read", Field: Position },
  { property: "levelId", permission: "levels.module.read", Field: Level },
  { property: "supervisorUserId", Field: Supervisor },
  { property: "timetableId", permission: "timetables.module.read", Field: TimetablesSingleSelectField },
  { property: "locationId", permission: "locations.module.self.read", Field: Office },
  { property: "employmentId", permission: "employments.module.read", Field: EmploymentsSingleSelectField },
];

/**
 * A picker needs the right to edit its property and, if it names a permission, that one too. The
 * supervisor names none, so `canEdit` alone decides.
 */
const visiblePickers = ({ canEdit, can }: FormAccess) =>
  pickers.filter(({ property, permission }) => canEdit(property) && (!permission || can(permission)));

/**
 * Tells whether `JobCard` would have anything to show, so the names here must match the conditions
 * in its markup. `canEdit` is passed on without its object and must not rely on `this`.
 */
export const hasJobFields = (access: FormAccess) =>
  visiblePickers(access).length > 0 || ["hireDate", "testPeriod", "dismissalDate", "salary"].some(access.canEdit);

const gridClassName = "grid gap-x-4 gap-y-5 md:grid-cols-3";

export function JobCard() {
  const access = useFormAccess();
  const { canEdit, namespace } = access;
  const field = useFormField(namespace);
  const { t } = useTranslation(namespace);
  const hireDate = useWatch({ name: "hireDate" });
  // With the namespace "users", the placeholder of the hire date is
  // `users:components.form.fieldPlaceholder.hireDate`.
  const dateProps = (name: string) => ({ ...field(name), placeholder: t(`${namespace}:components.form.fieldPlaceholder.${name}`) });
  return (
    <>
      <div className={gridClassName}>
        {canEdit("hireDate") && <DateField {...dateProps("hireDate")} required trigger={["testPeriod", "dismissalDate"]} />}
        {canEdit("testPeriod") && <DateField {...dateProps("testPeriod")} minDateTime={hireDate} disabled={!hireDate} />}
        {canEdit("dismissalDate") && <Dismissal {...dateProps("dismissalDate")} hireDate={hireDate} />}
      </div>
      <div className={gridClassName}>
        {visiblePickers(access).map(({ property, Field }) => (
          <Field key={property} name={property} markDirty />
        ))}
        {canEdit("salary") && <Salary />}
      </div>
    </>
  );
}

/**
 * The type and the comment stay visible but disabled until there is a dismissal date, and the type
 * is required from then on.
 */
function Dismissal({ hireDate, ...dateProps }: { name: string; label: string; placeholder: string; hireDate: string | null }) {
  const { item, namespace } = useFormAccess();
  const { setValue, getValues } = useFormContext();
  const field = useFormField(namespace);
  const today = useCompanyToday();
  const isUnset = !useWatch({ name: "dismissalDate" });
  // `setValue` neither marks a field as dirty nor validates it by default, so both are requested
  // for values that the user did not enter directly.
  const setField = (name: string, value: unknown) => setValue(name, value, { shouldDirty: true, shouldValidate: true });
  return (
    <>
      <DateField
        {...dateProps}
        allowClear
        minDateTime={hireDate}
        onChange={(day, commit) => {
          // Runs for every change, even for an incomplete date, and before the type and the status
          // are derived.
          commit();
          const selected = toDay(day);
          // Fills in a type only if there is none, so changing the date keeps the user's choice.
          if (selected && !getValues("dismissalType")) setField("dismissalType", "dismissed");
          // ignores a date that is still being typed
          if (day && !selected) return;
          // Clearing the date gets here as well, since `day` is then empty, and so the status is
          // worked out again. The saved status is passed along with the one in the form, and is
          // undefined without an item.
          setField("status", statusOnDismissal(timingOf(selected, today), getValues("status"), item?.status));
        }}
      />
      <DismissalTypeSelectField {...field("dismissalType")} disabled={isUnset} required={!isUnset} needUnregister={false} />
      <InputTextField {...field("dismissalComment")} disabled={isUnset} className="md:col-span-2" />
    </>
  );
}

/** Selects the position. Clearing it also clears the level. */
function Position(props: SelectFieldOptions) {
  const { setValue } = useFormContext();
  // The level's select is disabled without a position, so the user could not remove a level that
  // was left behind.
  return <PositionsSingleSelectField {...props} onClear={() => setValue("levelId", null, { shouldDirty: true })} />;
}

/** Selects the level, which requires a position. */
function Level(props: SelectFieldOptions) {
  const positionId = useWatch({ name: "positionId" });
  return <LevelsSingleSelectField {...props} disabled={!positionId} />;
}

/**
 * In the employees section, changing the location takes a separate permission, without which the
 * picker is shown but disabled. Other sections do not have this restriction.
 */
function Office(props: SelectFieldOptions) {
  const { section, can } = useFormAccess();
  return <LocationsSingleSelectField {...props} disabled={section === "users" && !can("users.location.other.write")} />;
}

/**
 * Excludes the employee from the list, so that nobody can be selected as their own supervisor. The
 * texts come from "users" whatever the form's namespace is.
 */
function Supervisor(props: SelectFieldOptions) {
  const { t } = useTranslation("users");
  const { item } = useFormAccess();
  return (
    <UsersSingleSelectField
      {...props}
      label={t("users:components.form.fieldLabel.supervisorUserId")}
      placeholder={t("users:components.form.fieldPlaceholder.supervisorUserId")}
      exclude={item ? [item.id] : undefined}
    />
  );
}

/**
 * The currency becomes required once a salary is entered.
 */
function Salary() {
  const field = useFormField(useFormAccess().namespace);
  const [salary, currency] = useWatch({ name: ["salary", "salaryCurrency"] });
  // keeps showing the previous currency symbol while the currency is empty
  const [shownCurrency, setShownCurrency] = useState("USD");
  // Setting state while rendering makes React render again at once, and the comparison ends this
  // after one extra pass. If the currency goes from EUR to empty, the symbol of EUR stays.
  if (currency && currency !== shownCurrency) setShownCurrency(currency);
  return (
    <>
      <InputTextField
        {...field("salary")}
        InputProps={{ startAdornment: <InputAdornment position="start">{currencySymbol(shownCurrency)}</InputAdornment> }}
      />
      <CurrenciesSelectField name="salaryCurrency" markDirty required={!!salary} />
    </>
  );
}
