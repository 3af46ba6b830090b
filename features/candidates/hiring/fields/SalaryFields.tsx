/*
 * Edits the expected salary with its currency and compares both with what the vacancy offers. The
 * two fields live in the surrounding form, and `fieldName` supplies their paths. Each render
 * passes the watched values to `exceedsRange`, whose result turns the range's tooltip into a
 * warning; it doesn't block submitting. The fields also depend on each other: a salary makes the
 * currency required.
 */
import { WarningRegular } from "@fluentui/react-icons";
import InputAdornment from "@mui/material/InputAdornment";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { normalizeSalary } from "#common/formats.ts";
import type { Vacancy } from "#common/records/vacancy.ts";
import { useVacancyDetails } from "#features/vacancies/public.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CurrenciesSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { currencySymbol } from "#kit/select/currencies.ts";
import { textOf } from "#kit/text/textOf.ts";
import type { HiringForm } from "./hiringValues.ts";

type Range = Pick<Vacancy, "cashSalaryMin" | "cashSalaryMax" | "cashCurrency">;

/** Checks whether the expected salary exceeds the vacancy's range or has another currency. @internal */
export function exceedsRange(salary: string, currency: string, { cashSalaryMax, cashCurrency }: Range): boolean {
  // Nothing can be compared without a salary, a maximum and a currency. A maximum of 0 counts as
  // none, and the minimum is never checked.
  if (!salary || !cashSalaryMax || !cashCurrency) return false;
  // the lower amount of a range such as "800-1000"
  const expectedAmount = Number.parseInt(normalizeSalary(salary), 10);
  // Amounts in different currencies are not converted; the difference alone is enough for a
  // warning. In the same currency with a maximum of 1000, "800-1000" gives 800 and no warning,
  // "1200-1500" gives 1200 and a warning, and exactly 1000 is still within the range. Text without
  // a leading number gives NaN, which never exceeds the maximum.
  return currency !== cashCurrency || expectedAmount > cashSalaryMax;
}

type SalaryFieldsProps = { fieldName: (property: keyof HiringForm) => string; vacancy: Range; markDirty?: boolean; className: string };

/** Edits the expected salary and shows the vacancy's range. */
export function SalaryFields({ fieldName, vacancy, markDirty, className }: SalaryFieldsProps) {
  const { t } = useTranslation("candidates");
  const { trigger } = useFormContext();
  const [salary = "", currency = ""]: string[] = useWatch({ name: [fieldName("candidateCashSalary"), fieldName("candidateCashCurrency")] });
  // Without a range to show, the tooltip is left out altogether.
  const range = useVacancyDetails().salary(vacancy);
  const isWarning = exceedsRange(salary, currency, vacancy);
  return (
    <div className={className}>
      <InputTextField
        name={fieldName("candidateCashSalary")}
        markDirty={markDirty}
        label={t("candidates:components.form.fieldLabel.salary")}
        onChange={(_, commit) => {
          // Must come before the validation, so that the currency is checked against the salary
          // just entered.
          commit();
          // a salary requires a currency
          void trigger(fieldName("candidateCashCurrency"));
        }}
        InputProps={{
          startAdornment: <InputAdornment position="start">{currencySymbol(currency)}</InputAdornment>,
          endAdornment: range && (
            <TooltipIcon
              icon={isWarning ? WarningRegular : undefined}
              title={`${t("candidates:components.form.informText.vacancySalaryRange")}: ${textOf(range)}`}
              className={isWarning ? "text-warning" : undefined}
            />
          ),
        }}
      />
      <CurrenciesSelectField name={fieldName("candidateCashCurrency")} markDirty={markDirty} required={!!salary} />
    </div>
  );
}
