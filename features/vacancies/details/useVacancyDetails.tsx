/*
 * Turns the raw salary, experience and address of a vacancy into texts for its card and page.
 * Salary and experience follow the same path: no limit gives null, two equal limits give one
 * number, and anything else becomes a range. It is a hook because the words and country names
 * depend on the language.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Location } from "#common/records/location.ts";
import type { Vacancy } from "#common/records/vacancy.ts";
import { localizeDecimals } from "#core/i18n/numbers.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";

type DetailValues = Partial<Pick<Vacancy, "cashSalaryMin" | "cashSalaryMax" | "cashCurrency" | "experienceFrom" | "experienceTo">>;
type Office = Pick<Location, "country" | "city" | "postalCode" | "address">;
type Limit = string | number | null | undefined;

const texts = "vacancies:components.mainInfoBox";
/**
 * Zero counts as set, so a range from 0 to 2 years keeps its lower limit.
 */
const isSet = (limit: Limit): limit is string | number => limit !== null && limit !== undefined && limit !== "";
const renderLimit = (limit: string | number) => <b>{localizeDecimals(String(limit))}</b>;

/** Returns functions that format a vacancy's salary, experience and office address. Missing values render nothing. */
export function useVacancyDetails() {
  const { t } = useTranslation(["vacancies", "core"]);
  const { get: countryName } = useCountryNames();

  /** Renders a range such as "from 900 to 1200 USD" or "up to 3 years". */
  function range(from: Limit, to: Limit, textKey: string, unit: ReactNode) {
    // An unset limit gives false, which React renders as nothing.
    const formatLimit = (limitKey: string, value: Limit) =>
      isSet(value) && (
        <>
          {t(`${texts}.${textKey}.${limitKey}`)} {renderLimit(value)}{" "}
        </>
      );
    // With 900 and 1200 the keys are `from` and `to`, with only 1200 it is `upTo`. The unit
    // follows once at the end.
    return (
      <span>
        {formatLimit("from", from)}
        {formatLimit(isSet(from) ? "to" : "upTo", to)}
        {unit}
      </span>
    );
  }
  // Compares numbers, since limits can be strings: "1.0" and "1" are the same.
  const isExact = (from: Limit, to: Limit) => isSet(from) && isSet(to) && Number(from) === Number(to);

  return {
    salary({ cashSalaryMin: from, cashSalaryMax: to, cashCurrency: currency }: DetailValues): ReactNode {
      if (!isSet(from) && !isSet(to)) return null;
      if (!isExact(from, to)) return range(from, to, "sectionCashSalary", currency);
      return (
        <span>
          {renderLimit(to!)} {currency}
        </span>
      );
    },
    experience({ experienceFrom: from, experienceTo: to }: DetailValues): ReactNode {
      if (!isSet(from) && !isSet(to)) return null;
      // The plural form follows the upper limit, or the lower one if the upper is null: 1 to 3
      // counts as 3.
      if (!isExact(from, to))
        return range(from, to, "sectionExperience", t(`${texts}.sectionExperience.years`, { count: Number(to ?? from) }));
      // splits a text such as "3 years", since only the number is bold
      const [count, ...unit] = t("core:components.dateTime.years", { count: Number(to) }).split(" ");
      return (
        <span>
          <b>{count}</b> {unit.join(" ")}
        </span>
      );
    },
    // Missing parts leave no stray commas, and an office without any part gives an empty string.
    officeAddress: ({ country, postalCode, city, address }: Office) =>
      [country && countryName(country), postalCode, city, address].filter(Boolean).join(", "),
  };
}
