/*
 * Formats the pay, experience and place of a vacancy for display. Both ranges are built by one
 * inner function, which gets the translation keys and the unit, while equal ends skip it and show
 * a single number. Callers can pass a vacancy with missing values and get null, or an empty string
 * for a place.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Location } from "#common/records/location.ts";
import type { Vacancy } from "#common/records/vacancy.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";

type Facts = Partial<Pick<Vacancy, "cashSalaryMin" | "cashSalaryMax" | "cashCurrency" | "experienceFrom" | "experienceTo">>;
type Place = Pick<Location, "country" | "city" | "postalCode" | "address">;
type End = string | number | null | undefined;

const texts = "vacancies:components.mainInfoBox";
/**
 * Tests for null, undefined and "" one by one, because a plain truth check would also drop the
 * number 0.
 */
const isGiven = (end: End): end is string | number => end !== null && end !== undefined && end !== "";

/** Returns functions that format a vacancy's salary, experience and place in the same way on every page. Missing values give nothing. */
export function useVacancyDetails() {
  const { t } = useTranslation(["vacancies", "core"]);
  const { get: countryName } = useCountryNames();

  // `words` is the part of the translation key that differs between salary and experience.
  function range(from: End, to: End, words: string, unit: ReactNode) {
    const end = (word: string, value: End) =>
      isGiven(value) && (
        <>
          {t(`${texts}.${words}.${word}`)} <b>{value}</b>{" "}
        </>
      );
    // The upper end is worded by whether a lower one precedes it: `to` after a `from`, otherwise
    // `upTo`.
    return (
      <span>
        {end("from", from)}
        {end(isGiven(from) ? "to" : "upTo", to)}
        {unit}
      </span>
    );
  }
  // Converts both ends first, so the string "2" equals "2.0". An end that is not given never makes
  // an exact value.
  const isExact = (from: End, to: End) => isGiven(from) && isGiven(to) && Number(from) === Number(to);

  return {
    salary({ cashSalaryMin: from, cashSalaryMax: to, cashCurrency: currency }: Facts): ReactNode {
      if (!isGiven(from) && !isGiven(to)) return null;
      if (!isExact(from, to)) return range(from, to, "sectionCashSalary", currency);
      return (
        <span>
          <b>{to}</b> {currency}
        </span>
      );
    },
    experience({ experienceFrom: from, experienceTo: to }: Facts): ReactNode {
      if (!isGiven(from) && !isGiven(to)) return null;
      // One end is enough for a range; with `from` 2 and `to` null, the word for years is chosen
      // for 2.
      if (!isExact(from, to))
        return range(from, to, "sectionExperience", t(`${texts}.sectionExperience.years`, { count: Number(to ?? from) }));
      // Divides the translated text at its spaces, so "3 years" gives "3" for the bold part and
      // "years" for the rest.
      const [count, ...unit] = t("core:components.dateTime.years", { count: Number(to) }).split(" ");
      return (
        <span>
          <b>{count}</b> {unit.join(" ")}
        </span>
      );
    },
    /** Returns the address of an office in one line. */
    place: ({ country, postalCode, city, address }: Place) =>
      [country && countryName(country), postalCode, city, address].filter(Boolean).join(", "),
  };
}
