/*
 * Edits the list of request rules, one row per rule. A row starts with the selection of a type,
 * and the type decides whether a unit and a value follow. The unit in turn decides how the value
 * is edited: parts of a day as a multiple selection, anything else as a number. Since these inputs
 * depend on each other, they watch the form fields of their row instead of passing values around.
 * Limits in days are validated together, because they span several rows.
 */
import { memo, type KeyboardEvent } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { hasRuleValue, isDayLimit, leaveDayParts, ruleMetrics } from "#common/leavePolicies.ts";
import type { LeavePolicyRuleKey } from "#common/records/leavePolicy.ts";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { MultiSelectModalField } from "#kit/select/MultiSelectModalField.tsx";
import { LeavePolicyRulesSelectField } from "./LeavePolicyRulesSelectField.tsx";
import type { RuleValues } from "./values.ts";

const texts = "leave.policies:components.rules";
const dayParts = leaveDayParts.map((id) => ({ id, name: id }));
/** Rules for the time between a request and the first day of leave. */
const advanceRules = ["minPeriodBeforeRequest", "maxPeriodBeforeRequest"];
/**
 * The highest number of hours for a partial request, whose other unit has no number at all.
 */
const maxHours = 12;
const maxDays = 365;
/**
 * A number input accepts a decimal separator while typing, even with a step of 1, so the key
 * itself is suppressed. Both separators are covered, since the one in use depends on the locale.
 */
const preventDecimals = (event: KeyboardEvent) => [".", ","].includes(event.key) && event.preventDefault();

type RowProps = { path: string; type: LeavePolicyRuleKey };

/** Edits the value of a rule. */
function ValueField({ path, type }: RowProps) {
  const { t } = useTranslation("leave");
  const { trigger, getValues } = useFormContext<{ rules: RuleValues[] }>();
  // A rule without a unit is counted in days. `||` also covers an empty string, which `??` would
  // let through into the translation key.
  const metric: string = useWatch({ name: `${path}.metric` }) || "day";
  const isAdvanceRule = advanceRules.includes(type);
  const field = { label: t(`${texts}.form.${isAdvanceRule ? "range" : metric}`), required: true, markDirty: true };
  // The value is a list here, which a number input can't hold. The return comes after the hooks,
  // so their order stays the same when the unit changes.
  if (metric === "dayPart")
    return (
      <MultiSelectModalField
        {...field}
        showSelectedValues
        fieldName={`${path}.value`}
        list={dayParts}
        placeholder={t(`${texts}.form.placeholder`)}
        disableSortButton
      />
    );
  function validateDayLimits(_: unknown, commit: () => void) {
    // The changed limit must be stored first, or the validation would run with its old value.
    commit();
    // Collects the paths of the values to validate. If the first and third of three rules are
    // limits in days, the result is `rules.0.value` and `rules.2.value`. Rules without a type are
    // skipped.
    const limits = getValues("rules").flatMap((rule, index) =>
      rule.type && isDayLimit(rule.type) ? [`rules.${index}.value` as const] : [],
    );
    void trigger(limits);
  }
  // A partial request reaches this point only with a number of hours, so its maximum is 12 instead
  // of 365.
  return (
    <InputNumberField
      {...field}
      name={`${path}.value`}
      onChange={isDayLimit(type) ? validateDayLimits : undefined}
      InputProps={{
        inputProps: {
          min: 1,
          max: type === "allowPartialRequest" ? maxHours : maxDays,
          step: 1,
          onKeyDown: isAdvanceRule ? preventDecimals : undefined,
        },
      }}
    />
  );
}

function MetricField({ path, type }: RowProps) {
  const { t } = useTranslation("leave");
  const { setValue } = useFormContext();
  // The assertion on the units holds because Rule renders this field only for types that have
  // them.
  return (
    <InputSelectField
      name={`${path}.metric`}
      required
      markDirty
      label={t(`${texts}.form.metric`)}
      options={ruleMetrics(type)!.map((value) => ({ value, label: t(`${texts}.options.${value}`) }))}
      onChange={(selected, commit) => {
        // The unit is committed before the value is replaced. Switching a partial request to hours
        // gives the value "1", and switching it to parts of a day gives an empty list. Other rules
        // keep their value.
        commit();
        // the previous value has another meaning: hours are a number, parts of a day a list
        if (type === "allowPartialRequest") setValue(`${path}.value`, selected === "hoursNumber" ? "1" : [], { shouldDirty: true });
      }}
    />
  );
}

/**
 * Needs only the index and watches its own type, so a change in one row doesn't have to render the
 * others.
 */
const Rule = memo(function Rule({ index }: { index: number }) {
  const path = `rules.${index}`;
  const type: RuleValues["type"] = useWatch({ name: `${path}.type` });
  // Without a type only the selection is shown. A type may have a unit, a value, both or neither,
  // so the two are checked separately.
  return (
    <div className="grid items-start gap-3 sm:grid-cols-4">
      <LeavePolicyRulesSelectField index={index} className="sm:col-span-2" />
      {type && ruleMetrics(type) && <MetricField {...{ path, type }} />}
      {type && hasRuleValue(type) && <ValueField {...{ path, type }} />}
    </div>
  );
});

/**
 * Used to disable the add button: while one row has no type, no second empty row can be added.
 */
const includesEmptyRule = (rules: RuleValues[] = []) => rules.some(({ type }) => !type);

/** Edits the rules for requests under the policy. */
export function LeavePolicyRulesField() {
  const { t } = useTranslation("leave");
  const hasEmptyRule = useWatch({ name: "rules", compute: includesEmptyRule });
  return (
    <FormCard title={t(`${texts}.title`)} fieldNames={["rules"]}>
      <DynamicArrayField
        name="rules"
        disableBorder
        removeButtonClasses="sm:mt-4"
        emptyText={t(`${texts}.alert`)}
        content={({ index }) => <Rule index={index} />}
        customButton={({ append }) => (
          <AddButton disabled={hasEmptyRule} onClick={() => append({ type: "" })}>
            {t(`${texts}.buttons.add`)}
          </AddButton>
        )}
      />
    </FormCard>
  );
}
