/*
 * Records, changes or cancels the dismissal of an employee. The chosen date decides the outcome: a
 * past date also archives the employee, today or a later date is stored as a plan, and an empty
 * date withdraws an existing plan. The schema is built from the employee, since the stored dates
 * set its limits. After saving, a message chosen by the same date takes the place of the form.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useMemo, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { addDays } from "#common/calendarDays.ts";
import { choice, day, text } from "#common/record.ts";
import { dismissalTypes } from "#common/records/user.ts";
import type { Employee } from "#core/records/employee.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { fullDate, parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";
import { useUserOperations } from "../store.ts";
import { DismissalTypeSelectField } from "./DismissalTypeSelectField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useUserReload, type MenuContext } from "./useUserReload.ts";

const texts = "users:modals.dismiss";

/**
 * The date may be left empty only if one is already stored, because clearing it is how a planned
 * dismissal is cancelled. It must be later than the hire date: for a hire on 2024-03-10, the same
 * day fails and 2024-03-11 passes, which matches the earliest day offered by the date field. The
 * comparison is skipped if either date is missing.
 */
function schemaFor({ hireDate, dismissalDate }: Employee) {
  const fields = {
    dismissalDate: day({ required: !dismissalDate }),
    dismissalType: choice(dismissalTypes, { required: true }),
    dismissalComment: text({ max: 5000 }),
  };
  return v.pipe(
    recordSchema({ fields }, "users", "modals.dismiss.form.validation"),
    v.forward(
      v.check(({ dismissalDate: date }) => !date || !hireDate || date > hireDate, `${texts}.form.validation.dismissalDate.less`),
      ["dismissalDate"],
    ),
  );
}

/** Returns the translation key of the message after saving. Without a date, a planned dismissal was cancelled. */
function resultMessageKey(date: string | null, today: string) {
  // With today at 2024-05-10, null gives "reject", 2024-05-09 gives "success", and both 2024-05-10
  // and 2024-05-11 give "future".
  if (!date) return "reject";
  return date < today ? "success" : "future";
}

/** Dismisses an employee now or on a later date, or cancels a planned dismissal. */
export function UsersDismissModal() {
  const { t } = useTranslation("users");
  const { data, update: updateModal } = useCurrentModal<{ item: Employee; destination: MenuContext }>();
  const { item } = data;
  const { update } = useUserOperations();
  const reload = useUserReload(data.destination);
  const today = useCompanyToday();
  const locale = useDateLocale();
  // Stays undefined until saving succeeds. The date is wrapped in an object because null is a
  // valid outcome, which could not be told from "not saved yet" if the date were stored directly.
  const [result, setResult] = useState<{ date: string | null }>();
  const schema = useMemo(() => schemaFor(item), [item]);
  const methods = useForm({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: {
      // a date in the past dismisses the employee immediately
      dismissalDate: item.dismissalDate || addDays(today, -1),
      dismissalType: item.dismissalType || "dismissed",
      dismissalComment: item.dismissalComment || "",
    },
  });

  useDialogForm(methods, async (values) => {
    const { dismissalDate: date } = values;
    // Today does not count as past. With today at 2024-05-10, choosing 2024-05-09 adds the status
    // "archived", while 2024-05-10 saves the values without touching the status.
    const isPast = !!date && date < today;
    // When the update fails, the handler stops here, so the form stays open with its values and no
    // result is shown.
    if (!(await update(item.id, isPast ? { ...values, status: "archived" } : values))) return;
    setResult({ date });
    // The message has nothing to submit, so the buttons that belonged to the form are removed
    // along with it.
    updateModal({ buttons: [], mergeStrategy: "rewrite" });
    void reload(item.id);
  });

  // A missing day is passed on without formatting, as happens after a cancelled dismissal, because
  // there is no date to parse then.
  const renderAlert = (name: string, day?: string | null) => (
    <Alert severity="info">{t(`${texts}.alert.${name}`, { date: day && formatDate(parseDate(day), locale, fullDate) })}</Alert>
  );
  if (result) return <div className="px-5 pt-1 pb-5">{renderAlert(resultMessageKey(result.date, today), result.date)}</div>;
  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      {item.dismissalDate && renderAlert("dismissalDate", item.dismissalDate)}
      <DateField
        name="dismissalDate"
        required={!item.dismissalDate}
        label={t(`${texts}.form.fieldLabel.dismissalDate`)}
        placeholder={t(`${texts}.form.fieldPlaceholder.selectDate`)}
        minDateTime={item.hireDate && addDays(item.hireDate, 1)}
        allowClear={!!item.dismissalDate}
        titleClear={t(`${texts}.form.fieldTitle.clearDate`)}
      />
      <DismissalTypeSelectField
        name="dismissalType"
        label={t(`${texts}.form.fieldLabel.dismissalType`)}
        placeholder={t("users:components.dismissalTypeSelectField.placeholder")}
      />
      <InputTextField name="dismissalComment" label={t(`${texts}.form.fieldLabel.dismissalComment`)} />
    </FormWrapper>
  );
}
