/*
 * Renders the formatters in Ukrainian and compares the text without tags, so the markup does not
 * matter.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { useVacancyDetails } from "./useVacancyDetails.tsx";

test("salary and experience have the decimal separator of the language", async () => {
  // The core texts can be empty, since only an exact number of years takes its text from there.
  const texts = { core: async () => ({ default: {} }), vacancies: () => import("../texts/uk.ts") };
  await startTranslator(texts, "uk-UA", Object.keys(texts));
  function Details() {
    // Equal salary limits give one number, while the years stay a range.
    const { salary, experience } = useVacancyDetails();
    return (
      <>
        {experience({ experienceFrom: "0.5", experienceTo: "1.5" })}{" "}
        {salary({ cashSalaryMin: 900.5, cashSalaryMax: 900.5, cashCurrency: "EUR" })}
      </>
    );
  }
  expect(renderToStaticMarkup(<Details />).replace(/<[^>]+>/g, "")).toBe("Від 0,5 до 1,5 року 900,5 EUR");
});
