/*
 * Builds the validation of the schema form from the shared record definition and adds the rules
 * that only the form needs. The valibot schema checks the record's own entries and the section
 * names, while sectionErrors checks each figure and reports errors under the path of its input.
 * Each form error is a path, a translation key and a condition that is true when the error
 * applies.
 */
import { array, looseObject } from "valibot";
import { analyticSchema, analyticSection, type AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { SectionValues } from "./values.ts";

const feature = "analytics.schemas";
const keyPrefix = "components.forms.validation";
const errorTexts = `${feature}:${keyPrefix}`;

const { name } = analyticSection.fields;
/**
 * Loose objects let keys without a rule pass through, such as a section's `id` and everything in a
 * figure; a strict shape would have to list them here.
 */
const sectionSchema = looseObject({
  ...recordSchema({ fields: { name } }, feature, `${keyPrefix}.section`).entries,
  fields: array(looseObject({})),
});

const sectionErrors = ({ fields }: SectionValues, index: number): FormError[] =>
  fields.flatMap(({ category, property, options }, row): FormError[] => {
    // Section 0 and row 2 give "sections.0.fields.2", the name under which SchemaSections
    // registers that row.
    const path = `sections.${index}.fields.${row}`;
    return [
      [`${path}.category`, `${errorTexts}.category.required`, !category],
      [`${path}.property`, `${errorTexts}.property.required`, !property],
      // undefined for figures without a time step
      [`${path}.options.xRange`, `${errorTexts}.options.required.xRange`, options.xRange === ""],
    ];
  });

/**
 * An empty list yields only the error on "sections", since flatMap then has nothing to visit. A
 * section added from newSection yields two, for the category and the property of its blank figure.
 */
export const schemaRules = withFormRules<AnalyticsSchema & { sections: SectionValues[] }>(
  looseObject({ ...recordSchema(analyticSchema, feature).entries, sections: array(sectionSchema) }),
  ({ sections }) => [
    ["sections", `${feature}:components.form.sectionField.alert.error`, !sections.length],
    ...sections.flatMap(sectionErrors),
  ],
);
