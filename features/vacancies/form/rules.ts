/*
 * Builds the validation schema of the vacancy form from the shared record definition and adds
 * rules that compare several fields. The schema checks properties one by one, and the callback
 * returns the rules that depend on other values, such as a currency being needed once there is a
 * salary.
 */
import { array, looseObject } from "valibot";
import { isReversed, platformsVacancy, vacancy, type Vacancy } from "#common/records/vacancy.ts";
import { withFormRules } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { VacancyRows } from "./values.ts";

const keyPrefix = "components.forms.validation";
const { platformId, link } = platformsVacancy.fields;
/**
 * Limits the check of a publication to its two editable fields and adds the "site" format to the
 * link.
 */
const publication = { fields: { platformId, link: { ...link, format: "site" } as const } };

/**
 * Compared with the trimmed length: 5000 characters pass and 5001 do not, however many spaces
 * surround them.
 */
const maxStepDescription = 5000;
/**
 * Zero counts as a value, unlike in a plain truthiness check, so a minimum salary of 0 also
 * requires a currency.
 */
const hasValue = (amount: unknown) => amount !== null && amount !== undefined && amount !== "";

/**
 * `looseObject` keeps properties that have no entry in the schema, where a plain `object` would
 * drop them from the output.
 */
export const vacancySchema = withFormRules<Vacancy & VacancyRows>(
  looseObject({
    ...recordSchema(vacancy, "vacancies").entries,
    platformsVacancies: array(recordSchema(publication, "vacancies", `${keyPrefix}.platformsVacancies`)),
  }),
  ({ steps, cashSalaryMin, cashSalaryMax, cashCurrency, experienceFrom, experienceTo }) => {
    // Returns a translation key, not a text: "stepsField.min" becomes
    // "vacancies:components.forms.validation.stepsField.min".
    const text = (name: string) => `vacancies:${keyPrefix}.${name}`;
    // An entry holds the field, the message key and whether the rule is broken, so true means an
    // error. Descriptions are checked only while `customDescription` is on.
    return [
      ["steps", text("stepsField.min"), !steps.length],
      ...steps.flatMap(({ customDescription, description }, index): [string, string, boolean][] => [
        [`steps.${index}.description`, text("stepsField.description.required"), customDescription && !description.trim()],
        [`steps.${index}.description`, text("description.max"), customDescription && description.trim().length > maxStepDescription],
      ]),
      ["cashCurrency", text("cashCurrency.required"), !cashCurrency && (hasValue(cashSalaryMin) || hasValue(cashSalaryMax))],
      ["cashSalaryMax", text("cashSalaryMax.less"), isReversed(cashSalaryMin, cashSalaryMax)],
      ["experienceTo", text("experienceTo.less"), isReversed(experienceFrom, experienceTo)],
    ];
  },
);
