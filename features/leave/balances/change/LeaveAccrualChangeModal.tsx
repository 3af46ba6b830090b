/*
 * Loads an employee's balances and lets the user add days to one of them or subtract days from it.
 * The selected balance determines the allowed dates: its id is copied to the state, its earliest
 * change date is requested, and the validation schema is rebuilt from the result. The preview
 * appears as soon as a balance is selected. After a successful change the employee is loaded
 * again, before the dialog form learns of the success.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useEffect, useMemo, useState } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useUserById } from "#features/users/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { ChipText } from "#kit/list/ChipText.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { DurationText } from "#kit/text/DurationText.tsx";
import { useCompanyToday } from "#features/settings/public.ts";
import { LeavePolicySingleSelectField } from "../../policies/pickers.ts";
import { useBalances } from "../lists.ts";
import { useBalanceRequests } from "../requests.ts";
import { BalancePreview } from "./BalancePreview.tsx";
import { changeSchema, signedChange, type ChangeValues } from "./rules.ts";

const texts = "leave:modals.policyAccruals";

type ChangeProps = { userId: Id };

/** Corrects a balance manually. */
export function LeaveAccrualChangeModal({ userId }: ChangeProps) {
  const { loadBalances } = useBalanceRequests();
  const [ids, setIds] = useState<Id[] | "failed">();
  // The ids aren't cleared first, so the error message stays visible during a retry until the
  // response arrives.
  const load = () => void loadBalances(userId).then((found) => setIds(found?.result ?? "failed"));
  useEffectOn(load, [userId]);
  if (ids === "failed") return <LoadErrorMessage retry={load} />;
  // An empty array is truthy, so an employee without balances sees the form with an empty
  // selection.
  return ids ? <ChangeForm userId={userId} ids={ids} /> : <Spinner className="mx-auto my-10" />;
}

function ChangeForm({ userId, ids }: ChangeProps & { ids: Id[] }) {
  const { t } = useTranslation("leave");
  const { updateAssign, loadMinChangeDate } = useBalanceRequests();
  const { load: reloadEmployee } = useUserById(userId);
  const balances = useBalances(ids);
  const today = useCompanyToday();
  /** Earliest date of a change, which depends on the balance. */
  const [earliest, setEarliest] = useState<{ balanceId: Id; day: string }>();
  // a copy of the form's value, which the schema needs before the form exists
  const [accrualId, setAccrualId] = useState("");
  // The stored day counts only for the balance it was requested for. After a switch from one
  // balance to another, the limit is `today` until the new day arrives; as `today` is also the
  // latest date, no other day can be selected in the meantime.
  const minDay = earliest && earliest.balanceId === accrualId ? earliest.day : today;
  // Rebuilt only if the texts or one of the limits change, not on each render.
  const schema = useMemo(() => changeSchema(t, today, minDay), [t, today, minDay]);
  // Validates on each change, so errors appear while the user is typing.
  const methods = useForm<ChangeValues>({
    mode: "onChange",
    resolver: formResolver(schema),
    defaultValues: { accrualId: "", action: "add", change: "0", changeDate: today, note: "" },
  });
  const selectedId = useWatch({ control: methods.control, name: "accrualId" });
  // Undefined until a balance is selected, which also hides the preview.
  const balance = balances.find(({ id }) => id === selectedId);

  // Copies the selection for the schema and requests the earliest date of the selected balance. If
  // no day is returned, the state stays as it is and `today` remains the limit.
  // `loadMinChangeDate` has to keep its identity between renders: otherwise each stored day would
  // cause a render that sends the next request.
  useEffect(() => {
    setAccrualId(selectedId);
    if (selectedId) void loadMinChangeDate(selectedId).then((day) => day && setEarliest({ balanceId: selectedId, day }));
  }, [selectedId, loadMinChangeDate]);

  useDialogForm(methods, async (values) => {
    // The selected action isn't sent as a property of its own; `signedChange` combines it with the
    // entered number.
    const changed = await updateAssign({
      id: values.accrualId,
      change: signedChange(values),
      changeDate: toDay(values.changeDate),
      note: values.note,
    });
    // Without a change there is nothing to reload, and the dialog form is told that the submit
    // failed.
    if (!changed) return false;
    await reloadEmployee();
    return true;
  });

  // The number field has a minimum of 0 because the direction comes from the action next to it. In
  // the list of balances, the selected one has its days in the name, rounded to hundredths, and
  // therefore gets no chip.
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      <LeavePolicySingleSelectField
        name="accrualId"
        required
        markDirty
        disableSortButton
        label={t(`${texts}.fieldLabel.accrualType`)}
        dialogTitle={t(`${texts}.fieldLabel.accrualType`)}
        // the name of the selected option includes its balance; the others show it as a chip
        externalList={balances.map(({ id, policy, daysCount }) => ({
          id,
          name: [policy?.type?.name, id === selectedId && t("core:components.dateTime.days", { count: roundToHundredths(daysCount) })]
            .filter(Boolean)
            .join(" : "),
        }))}
        itemsSecondaryAction={({ id }) =>
          id !== selectedId && (
            <ChipText bgColor="sky" label={<DurationText days={balances.find((other) => other.id === id)?.daysCount} disableFloor />} />
          )
        }
      />
      <div className="grid gap-5 sm:grid-cols-3">
        <InputSelectField
          name="action"
          required
          label={t(`${texts}.fieldLabel.action`)}
          options={(["add", "subtract"] as const).map((value) => ({ value, label: t(`leave:constants.accrualAction.${value}`) }))}
        />
        <InputNumberField
          name="change"
          required
          label={t(`${texts}.fieldLabel.change`)}
          InputProps={{ inputProps: { min: 0, step: 0.01 } }}
        />
        <DateField
          name="changeDate"
          required
          markDirty
          label={t(`${texts}.fieldLabel.changeDate`)}
          minDateTime={minDay}
          maxDateTime={today}
        />
      </div>
      {balance && <BalancePreview balance={balance} today={today} />}
      <TextEditor fieldName="note" title={t(`${texts}.fieldLabel.note`)} />
    </FormWrapper>
  );
}
