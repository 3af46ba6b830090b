/*
 * Brings a dismissed employee back to active status through a dialog form. The chosen kind of hire
 * drives the hire date: a new hire starts from the company's current day, while a resumed one gets
 * the stored hire date back and cannot edit it. Submitting writes the date, the status and the
 * emptied dismissal fields in one update, and the view behind the dialog is reloaded after a
 * successful save.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useMemo, useRef } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { choice, day, flag } from "#common/record.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useUserOperations } from "../store.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useUserReload, type MenuContext } from "./useUserReload.ts";

const texts = "users:modals.active.form";
const hireTypes = ["newHire", "previousHire"] as const;

const fields = { hire: choice(hireTypes, { required: true }), hireDate: day({ required: true }), isInvite: flag() };

/**
 * Takes the current day as a parameter because the limit depends on it. The dates are compared as
 * strings, which follows calendar order for year-first dates: with today at 2024-05-10, a hire
 * date of 2024-05-10 passes and 2024-05-11 is rejected. The error is forwarded to the date field.
 */
const schemaFor = (today: string) =>
  v.pipe(
    recordSchema({ fields }, "users", "modals.active.form.validation"),
    v.forward(
      v.check(({ hireDate }) => hireDate <= today, `${texts}.validation.hireDate.less`),
      ["hireDate"],
    ),
  );

/** Reactivates a dismissed employee, either as a new hire or as if the dismissal had not happened. */
export function UsersActivateModal() {
  const { t } = useTranslation("users");
  const { data } = useCurrentModal<{ item: Employee; destination: MenuContext }>();
  const { item } = data;
  const { update } = useUserOperations();
  const reload = useUserReload(data.destination);
  const canInvite = useCan()("users.other.invite");
  const today = useCompanyToday();
  const methods = useForm({
    mode: "all",
    resolver: formResolver(useMemo(() => schemaFor(today), [today])),
    defaultValues: { hire: "newHire", hireDate: today, isInvite: false },
  });
  const hire = useWatch({ control: methods.control, name: "hire" });
  const isResumed = hire === "previousHire";
  // Holds the last choice the effect has handled, so that its first run can be told apart from a
  // real change.
  const previous = useRef(hire);

  useEffectOn(() => {
    // keeps the initial date on mount
    if (previous.current === hire) return;
    previous.current = hire;
    // With a stored hire date of 2023-02-01, choosing "previousHire" sets that date and going back
    // to "newHire" sets today. An employee without a stored date gets today in both cases.
    methods.setValue("hireDate", (isResumed && item.hireDate) || today, { shouldValidate: true });
  }, [hire]);

  useDialogForm(methods, async ({ hireDate, isInvite }) => {
    // The dismissal fields are set to null explicitly, so that the active record does not keep the
    // date, type or comment of the old dismissal.
    const saved = await update(item.id, {
      hireDate,
      status: "active",
      dismissalDate: null,
      dismissalType: null,
      dismissalComment: null,
      // invited employees set their own password
      ...(isInvite && { isInvite, isTmpPassword: true }),
    });
    if (saved) void reload(item.id);
    return !!saved;
  });

  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      <RadioGroupField fieldName="hire" options={hireTypes.map((value) => ({ value, label: t(`${texts}.fieldLabel.${value}`) }))} />
      <DateField
        name="hireDate"
        required
        disabled={isResumed}
        label={t(`${texts}.fieldLabel.hireDate`)}
        placeholder={t(`${texts}.fieldPlaceholder.selectDate`)}
        maxDateTime={today}
      />
      {canInvite && <SwitchField name="isInvite" label={t(`${texts}.checkboxLabel.isInvite`)} />}
    </FormWrapper>
  );
}
