import { array, looseObject } from "valibot";
import { analyticSchema, analyticSection, type AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { SectionValues } from "./values.ts";

const feature = "analytics.schemas";
const place = "components.forms.validation";
const words = `${feature}:${place}`;

const { name } = analyticSection.fields;
const sectionSchema = looseObject({
  ...recordSchema({ fields: { name } }, feature, `${place}.section`).entries,
  fields: array(looseObject({})),
});

const faultsOf = ({ fields }: SectionValues, index: number): FormError[] =>
  fields.flatMap(({ category, property, options }, row): FormError[] => {
    const at = `sections.${index}.fields.${row}`;
    return [
      [`${at}.category`, `${words}.category.required`, !category],
      [`${at}.property`, `${words}.property.required`, !property],
      [`${at}.options.xRange`, `${words}.options.required.xRange`, options.xRange === ""],
    ];
  });

export const schemaRules = withFormRules<AnalyticsSchema & { sections: SectionValues[] }>(
  looseObject({ ...recordSchema(analyticSchema, feature).entries, sections: array(sectionSchema) }),
  ({ sections }) => [["sections", `${feature}:components.form.sectionField.alert.error`, !sections.length], ...sections.flatMap(faultsOf)],
);
