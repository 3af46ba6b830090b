/*
 * Lets the user set the starting balance for a policy, in one of two panels. Without a held
 * balance the panel for a fresh start is shown. With one, a radio choice in the form decides
 * between starting afresh and carrying days over. Each panel first lists the facts, including a
 * date worked out by proposalsFor, and then offers a date and a number of days to adjust. The
 * values live in the surrounding form, so these components need a form context and keep no state
 * of their own.
 */
import { CalendarLtrRegular, CalendarSettingsRegular, NumberSymbolSquareRegular, PersonRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import type { DateTime } from "luxon";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { addDays } from "#common/calendarDays.ts";
import { Fact, InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { SublistWrapper } from "#kit/card/SublistWrapper.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveIconOf } from "../../marks.ts";
import { isAccrualDay } from "./dates.ts";
import { proposalsFor, type StartingBalanceSource } from "./values.ts";

/**
 * The texts come from two groups: one for assigning a policy and one, under change, for replacing
 * a policy by another.
 */
const texts = "leave:modals.policyAssign";
const setup = `${texts}.firstAccrualSetupInfoBox`;
const change = "leave:modals.rescheduling";

type FieldsProps = StartingBalanceSource & {
  /** Name of the employee, if it is known. */
  name?: string | null;
  /** Prefix of the properties in the form: "accruals.2." */
  place?: string;
};

/** Edits the starting balance under a policy. If the policy replaces another one, days can be carried over. */
export function StartingBalanceFields(props: FieldsProps) {
  // The prefix is put directly before each field name, so it has to end with a dot: "accruals.2."
  // gives "accruals.2.reschedulingType". Without a prefix the fields sit at the top level of the
  // form.
  const { held, hireDate, place = "" } = props;
  const { t } = useTranslation("leave");
  // Until a choice is made the value is undefined, which is treated like "from_start" in both the
  // hint and the panel. Without a held balance the value is ignored, so one left in the form can't
  // open the panel for carrying over.
  const mode: unknown = useWatch({ name: `${place}reschedulingType` });
  return (
    <div className="flex flex-col gap-4">
      {held && (
        <>
          <Alert severity="warning">{t(`${change}.alert`)}</Alert>
          <RadioGroupField
            fieldName={`${place}reschedulingType`}
            options={[
              { value: "from_start", label: t(`${change}.fieldLabel.newPolicyFromStart`) },
              { value: "from_current_state", label: t(`${change}.fieldLabel.newPolicyFromCurrentState`) },
            ]}
          />
          <p className="-mt-2 text-xs text-muted">
            {t(`${change}.tooltip.${mode === "from_current_state" ? "newPolicyFromCurrentState" : "newPolicyFromStart"}`)}
          </p>
        </>
      )}
      {!hireDate && <Alert severity="warning">{t(`${setup}.alert.message`)}</Alert>}
      {held && mode === "from_current_state" ? <GoingOn {...props} held={held} /> : <Anew {...props} />}
    </div>
  );
}

/**
 * Both panels show the employee in the same way and differ only in the tooltip.
 */
const person = (name: string | null | undefined, tooltip: string) => ({ icon: PersonRegular, text: name, tooltip });

/**
 * The panel for a fresh start. It writes firstAccrualDate and customFirstAccrual, whereas the
 * other panel writes nextAccrualDate and daysCount, so code that reads the form has to look at the
 * chosen mode.
 */
function Anew({ name, place = "", ...given }: FieldsProps) {
  const { t } = useTranslation("leave");
  const { policy, today } = given;
  // The proposal is only displayed here; the fields below take their values from the form.
  const { first } = proposalsFor(given);
  // A missing unit counts as daily and a missing range as 0. A range of 14 without a unit uses the
  // daily text with a count of 14, in lower case because it is inserted into the tooltip.
  const delay = t(`leave:constants.interval.${policy.delayPeriodMetric ?? "daily"}`, { count: policy.delayRange ?? 0 }).toLowerCase();
  // Maps the policy's condition to the key of its tooltip. A first date fixed by the policy has no
  // text of its own, so undefined leads to the general tooltip below.
  const conditions = { at_assignment: "atAssignment", at_hire_date: "atHireDate", with_delay: "withDelay", on_first_date: undefined };
  const condition = conditions[policy.firstAccrualCondition];
  return (
    <div className="rounded-lg border border-line p-2">
      <InfoRows
        list={[
          { icon: leaveIconOf(policy.type), text: policy.name, subtext: policy.type?.name, tooltip: t(`${setup}.iconTooltip.policyType`) },
          person(name, t(`${setup}.iconTooltip.user`)),
          {
            icon: CalendarLtrRegular,
            text: first.text === "now" ? t(`${setup}.now`) : <DateText value={first.date} />,
            tooltip: condition
              ? t(`${setup}.iconTooltip.firstAccrualDateText.${condition}`, { delay })
              : t(`${setup}.iconTooltip.firstAccrualDate`),
          },
          {
            icon: NumberSymbolSquareRegular,
            text: <DurationText days={policy.firstAccrualAmount} disableFloor />,
            tooltip: t(`${setup}.iconTooltip.firstAccrualAmount`),
          },
        ]}
      />
      <Settings title={t(`${setup}.iconTooltip.firstAccrualSetup`)}>
        <DateField name={`${place}firstAccrualDate`} required markDirty label={t(`${texts}.firstAccrualDate`)} minDateTime={today} />
        <Days name={`${place}customFirstAccrual`} label={t(`${texts}.daysCount`)} />
      </Settings>
    </div>
  );
}

/**
 * The panel for carrying days over. It requires a held balance, which the caller checks before
 * choosing it. The date has to be tomorrow or later and a day on which the new policy accrues,
 * counted from the hire date or, without one, from today. The days start from the held balance:
 * someone with 7.5 days is offered 7.5 to transfer.
 */
function GoingOn({ name, place = "", ...given }: FieldsProps & { held: NonNullable<StartingBalanceSource["held"]> }) {
  const { t } = useTranslation("leave");
  const { policy, held, hireDate, today } = given;
  // Only the next accrual matters here, as the first one belongs to a fresh start.
  const { next } = proposalsFor(given);
  const tip = (text: string) => t(`${change}.infoBox.iconTooltip.${text}`);
  return (
    <div className="rounded-lg border border-line p-2">
      <InfoRows
        list={[
          { icon: leaveIconOf(held.policy?.type), text: held.policy?.name, subtext: tip("currentPolicy") },
          { icon: leaveIconOf(policy.type), text: policy.name, subtext: tip("newPolicy") },
          person(name, tip("user")),
          {
            icon: CalendarLtrRegular,
            text: next.text === "now" ? t(`${change}.infoBox.now`) : <DateText value={next.date} />,
            tooltip: tip("nextAccrualDate"),
          },
          { icon: NumberSymbolSquareRegular, text: <DurationText days={held.daysCount} disableFloor />, tooltip: tip("currentBalance") },
        ]}
      />
      <Settings title={tip("policyChangeSettings")}>
        <DateField
          name={`${place}nextAccrualDate`}
          required
          markDirty
          label={t(`${change}.nextAccrualDate`)}
          minDateTime={addDays(today, 1)}
          shouldDisableDate={(day) => !isAccrualDay(policy, (day as unknown as DateTime).toISODate()!, hireDate || today)}
        />
        <Days name={`${place}daysCount`} defaultValue={held.daysCount} label={t(`${change}.transferredBalance`)} />
      </Settings>
    </div>
  );
}

/**
 * Open from the start, because the fields inside are required and would otherwise be out of sight.
 */
const Settings = ({ title, children }: { title: string; children: ReactNode }) => (
  <SublistWrapper title={<Fact row={{ icon: CalendarSettingsRegular, text: title }} />} defaultOpen>
    <div className="grid gap-4 px-3 pt-3 pb-2 sm:grid-cols-2">{children}</div>
  </SublistWrapper>
);

/**
 * Accepts 0 and fractions down to hundredths. The default is given only when days are carried
 * over; otherwise the form supplies the value.
 */
const Days = (props: { name: string; label: string; defaultValue?: number }) => (
  <InputNumberField {...props} required markDirty InputProps={{ inputProps: { min: 0, step: 0.01 } }} />
);
