/*
 * Edits one field of a schema inside a surrounding react-hook-form provider, which both components
 * reach through `path`. FieldRow writes the category, property, details and options of the field;
 * FieldDetails watches the first two and shows the inputs that the catalogue specifies for them.
 * The form is the only state they share.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { underHeading } from "#kit/editors/underHeading.ts";
import { categoryOf, specOf, useCatalogue } from "../catalogue.tsx";
import { CategoriesSingleSelectField, PropertiesSingleSelectField } from "../fields/CatalogueSelectField.tsx";
import { DetailField } from "../fields/DetailField.tsx";
import { TimeStepField } from "../fields/TimeStepField.tsx";
import { optionsFor, type SectionValues } from "./values.ts";

const propertiesIn = (sections: SectionValues[] = []) => sections.flatMap(({ fields }) => fields.map(({ property }) => property));

/** Selects the category and the property of a field. */
export const FieldRow = memo(function FieldRow({ path }: { path: string }) {
  const { categories } = useCatalogue();
  const { getValues, setValue } = useFormContext();
  const category: string = useWatch({ name: `${path}.category` });
  // Covers the fields of all sections, including this row's own: sections with [A, B] and [C] give
  // [A, B, C]. Properties that the catalogue does not know count as having no filters and are
  // excluded too.
  const usedProperties: string[] = useWatch({ name: "sections", compute: propertiesIn });
  // properties with filters can be added several times, others once
  const exclude = usedProperties.filter((property) => !specOf(categories, categoryOf(categories, property), property)?.details.length);

  function selectProperty(property: string) {
    // Selecting the current property again must not go on, as the lines below would clear the
    // filters and reset the options.
    if (property === getValues(`${path}.property`)) return;
    // The category is derived from the property rather than read from the form, so the two match
    // after each selection.
    const newCategory = categoryOf(categories, property);
    setValue(`${path}.property`, property, { shouldDirty: true, shouldValidate: true });
    setValue(`${path}.category`, newCategory, { shouldDirty: true, shouldValidate: true });
    // Filters and options belong to the previous property, so they are replaced together with it.
    setValue(`${path}.details`, {}, { shouldDirty: true });
    setValue(`${path}.options`, optionsFor(categories, newCategory, property), { shouldDirty: true });
  }
  return (
    <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]">
      <CategoriesSingleSelectField name={`${path}.category`} required className={underHeading} />
      <PropertiesSingleSelectField
        name={`${path}.property`}
        required
        className={underHeading}
        category={category}
        exclude={exclude}
        preventDefaultOnChange
        onChange={selectProperty}
      />
    </div>
  );
});

/** Edits a field's filters and the time step of its chart. */
export const FieldDetails = memo(function FieldDetails({ path }: { path: string }) {
  const { t } = useTranslation("analytics");
  const { categories } = useCatalogue();
  const [category, property]: string[] = useWatch({ name: [`${path}.category`, `${path}.property`] });
  // Without a known property there are neither filters nor options, and the component renders
  // nothing.
  const { details, options } = specOf(categories, category!, property!) ?? { details: [], options: {} };
  // Only undefined means that the chart has no time step; an xRange of null still shows the field.
  if (!details.length && options.xRange === undefined) return null;
  return (
    <div className="flex flex-col gap-3 border-l border-line pl-4 sm:mr-10">
      {details.map(({ name }) => (
        <DetailField key={name} detail={name} name={`${path}.details.${name}`} label={t(`analytics:constants.details.${name}`)} />
      ))}
      {options.xRange !== undefined && <TimeStepField name={`${path}.options.xRange`} />}
    </div>
  );
});
