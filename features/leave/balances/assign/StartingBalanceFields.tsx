/*
 * Renders the inputs for a starting balance inside a form that the caller provides. There are two
 * layouts: a new balance with a first accrual date and an amount, or a carried-over one with a
 * next accrual date and the transferred days. The form value `reschedulingType` selects the
 * layout, and carrying over also requires a replaced balance. The info boxes show what
 * `proposalsFor` computes from the props, while the inputs show the form's values, so the two can
 * differ once the user edits something.
 */
import { CalendarLtrRegular, CalendarSettingsRegular, NumberSymbolSquareRegular, PersonRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useRef, type ReactNode } from "react";
import type { DateTime } from "luxon";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { addDays } from "#common/calendarDays.ts";
import { isAccrualDay } from "#common/leaveAccrualDates.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { InfoRowContent, InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { SublistWrapper } from "#kit/card/SublistWrapper.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveIconOf } from "../../icons.ts";
import { proposalsFor, type StartingBalanceSource } from "./values.ts";

const texts = "leave:modals.policyAssign";
const setupTexts = `${texts}.firstAccrualSetupInfoBox`;
const changeTexts = "leave:modals.rescheduling";

type FieldsProps = StartingBalanceSource & {
  /** Name of the employee, if it is loaded. */
  name?: string | null;
  /** Prefix of the properties in the form: "accruals.2." */
  prefix?: string;
};

/** Updates the days to carry over when a colleague changes the replaced balance, unless the user has entered a number. */
function useCurrentDays(name: string, days: number | undefined) {
  const { getValues, setValue } = useFormContext();
  // Holds the days that an untouched field is expected to contain. A form value of null, which
  // stands for the whole balance, never equals a number and is therefore left alone.
  const previousDays = useRef(days);
  useEffectOn(() => {
    // entered numbers are texts
    const isDefault = days !== undefined && getValues(name) === previousDays.current;
    // Has to follow the comparison above. If the balance goes from 6.5 to 5, a form value of 6.5
    // equals the old days and becomes 5, while a typed "6.5" is a text and stays. With the ref
    // updated first, 6.5 would be compared with 5 and the field would keep the outdated number.
    previousDays.current = days;
    if (isDefault) setValue(name, days);
  }, [days]);
}

/** Edits an employee's starting balance for a new policy. If the policy replaces another one, its days can be carried over. */
export function StartingBalanceFields(props: FieldsProps) {
  const { replacedBalance, hireDate, prefix = "" } = props;
  const { t } = useTranslation("leave");
  // Can be undefined if the form has no such value yet. Anything other than "from_current_state"
  // is treated as a start from scratch, both for the hint and for the layout.
  const mode: unknown = useWatch({ name: `${prefix}reschedulingType` });
  // Hooks can't be called conditionally, so this also runs without a replaced balance. The days
  // are undefined then, and nothing is written to the form.
  useCurrentDays(`${prefix}daysCount`, replacedBalance?.daysCount);
  return (
    <div className="flex flex-col gap-4">
      {replacedBalance && (
        <>
          <Alert severity="warning">{t(`${changeTexts}.alert`)}</Alert>
          <RadioGroupField
            fieldName={`${prefix}reschedulingType`}
            options={[
              { value: "from_start", label: t(`${changeTexts}.fieldLabel.newPolicyFromStart`) },
              { value: "from_current_state", label: t(`${changeTexts}.fieldLabel.newPolicyFromCurrentState`) },
            ]}
          />
          <p className="-mt-2 text-xs text-muted">
            {t(`${changeTexts}.tooltip.${mode === "from_current_state" ? "newPolicyFromCurrentState" : "newPolicyFromStart"}`)}
          </p>
        </>
      )}
      {!hireDate && <Alert severity="warning">{t(`${setupTexts}.alert.message`)}</Alert>}
      {replacedBalance && mode === "from_current_state" ? (
        <CarryOverFields {...props} replacedBalance={replacedBalance} />
      ) : (
        <NewBalanceFields {...props} />
      )}
    </div>
  );
}

/**
 * Both layouts show the same row for the employee and differ only in the tooltip.
 */
const personRow = (name: string | null | undefined, tooltip: string) => ({ icon: PersonRegular, text: name, tooltip });

/**
 * The layout for a balance that starts from scratch. Everything except `name` and `prefix` stays
 * together in `source`, because `proposalsFor` takes these properties as one object.
 */
function NewBalanceFields({ name, prefix = "", ...source }: FieldsProps) {
  const { t } = useTranslation("leave");
  const { policy, today } = source;
  const { first } = proposalsFor(source);
  // Lower case, because the text is inserted into the tooltip about the first accrual. A
  // `delayRange` of 3 with the metric "daily" takes the "daily" text with a count of 3; a policy
  // without a delay gets a count of 0.
  const delay = t(`leave:constants.interval.${policy.delayPeriodMetric ?? "daily"}`, { count: policy.delayRange ?? 0 }).toLowerCase();
  // Maps each condition of the policy to the key of its tooltip. "on_first_date" has no text of
  // its own and falls through to the general tooltip for the first accrual date.
  const conditionTexts = { at_assignment: "atAssignment", at_hire_date: "atHireDate", with_delay: "withDelay", on_first_date: undefined };
  const conditionText = conditionTexts[policy.firstAccrualCondition];
  // A new balance can get its first accrual on the current day, so the date field starts at
  // `today`. The carried-over layout starts one day later.
  return (
    <div className="rounded-lg border border-line p-2">
      <InfoRows
        list={[
          {
            icon: leaveIconOf(policy.type),
            text: policy.name,
            subtext: policy.type?.name,
            tooltip: t(`${setupTexts}.iconTooltip.policyType`),
          },
          personRow(name, t(`${setupTexts}.iconTooltip.user`)),
          {
            icon: CalendarLtrRegular,
            text: first.text === "now" ? t(`${setupTexts}.now`) : <DateText value={first.date} />,
            tooltip: conditionText
              ? t(`${setupTexts}.iconTooltip.firstAccrualDateText.${conditionText}`, { delay })
              : t(`${setupTexts}.iconTooltip.firstAccrualDate`),
          },
          {
            icon: NumberSymbolSquareRegular,
            text: <DurationText days={policy.firstAccrualAmount} disableFloor />,
            tooltip: t(`${setupTexts}.iconTooltip.firstAccrualAmount`),
          },
        ]}
      />
      <Settings title={t(`${setupTexts}.iconTooltip.firstAccrualSetup`)}>
        <DateField name={`${prefix}firstAccrualDate`} required markDirty label={t(`${texts}.firstAccrualDate`)} minDateTime={today} />
        <Days name={`${prefix}customFirstAccrual`} label={t(`${texts}.daysCount`)} />
      </Settings>
    </div>
  );
}

/**
 * The layout for a balance that takes over days from another policy. The type makes
 * `replacedBalance` mandatory, so the caller passes it separately after its check: narrowing the
 * variable doesn't narrow the spread props.
 */
function CarryOverFields({
  name,
  prefix = "",
  ...source
}: FieldsProps & { replacedBalance: NonNullable<StartingBalanceSource["replacedBalance"]> }) {
  const { t } = useTranslation("leave");
  const { policy, replacedBalance, hireDate, today } = source;
  const { next } = proposalsFor(source);
  const tip = (text: string) => t(`${changeTexts}.infoBox.iconTooltip.${text}`);
  // The next accrual is tomorrow at the earliest: if today is the 10th, the 11th is the first day
  // that can be selected. Later days are disabled unless the new policy accrues on them, which is
  // determined from the hire date, or from today if there is none.
  return (
    <div className="rounded-lg border border-line p-2">
      <InfoRows
        list={[
          { icon: leaveIconOf(replacedBalance.policy?.type), text: replacedBalance.policy?.name, subtext: tip("currentPolicy") },
          { icon: leaveIconOf(policy.type), text: policy.name, subtext: tip("newPolicy") },
          personRow(name, tip("user")),
          {
            icon: CalendarLtrRegular,
            text: next.text === "now" ? t(`${changeTexts}.infoBox.now`) : <DateText value={next.date} />,
            tooltip: tip("nextAccrualDate"),
          },
          {
            icon: NumberSymbolSquareRegular,
            text: <DurationText days={replacedBalance.daysCount} disableFloor />,
            tooltip: tip("currentBalance"),
          },
        ]}
      />
      <Settings title={tip("policyChangeSettings")}>
        <DateField
          name={`${prefix}nextAccrualDate`}
          required
          markDirty
          label={t(`${changeTexts}.nextAccrualDate`)}
          minDateTime={addDays(today, 1)}
          shouldDisableDate={(day) => !isAccrualDay(policy, (day as unknown as DateTime).toISODate()!, hireDate || today)}
        />
        <Days name={`${prefix}daysCount`} defaultValue={replacedBalance.daysCount} label={t(`${changeTexts}.transferredBalance`)} />
      </Settings>
    </div>
  );
}

/**
 * Starts open, so the required fields inside are visible without a click.
 */
const Settings = ({ title, children }: { title: string; children: ReactNode }) => (
  <SublistWrapper title={<InfoRowContent row={{ icon: CalendarSettingsRegular, text: title }} />} defaultOpen>
    <div className="grid gap-4 px-3 pt-3 pb-2 sm:grid-cols-2">{children}</div>
  </SublistWrapper>
);

/**
 * The step allows fractions of a day such as 6.25. The minimum of 0 matches
 * `findStartingBalanceErrors`, which rejects negative amounts.
 */
const Days = (props: { name: string; label: string; defaultValue?: number }) => (
  <InputNumberField {...props} required markDirty InputProps={{ inputProps: { min: 0, step: 0.01 } }} />
);
