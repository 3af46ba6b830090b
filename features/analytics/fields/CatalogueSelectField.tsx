/*
 * Builds the two select fields for the catalogue from one shared component. Each exported field
 * reads the categories from the context and passes a list of ids, and the shared component adds
 * names, texts, loading status and the reload command. They therefore need a `CatalogueProvider`
 * above them to have options.
 */
import { useTranslation } from "react-i18next";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { useCatalogue } from "../catalogue.tsx";

type CatalogueSelectFieldProps = Pick<
  SelectFieldOptions,
  "exclude" | "required" | "className" | "onChange" | "onClear" | "preventDefaultOnChange"
> & { name: string };
type OwnProps = CatalogueSelectFieldProps & { of: "categories" | "properties"; ids: string[] };

/** Prevents the dialog from sorting by name. */
const keepOrder = () => {};

/** Selects a category of figures, or the property that names a figure. Options are in the order of the catalogue. */
function CatalogueSelectField({ name, of, ids, ...props }: OwnProps) {
  const { t } = useTranslation("analytics");
  const { status, reload } = useCatalogue();
  // `of` is part of the translation keys, so it decides the field's texts as well as the names of
  // its options.
  const text = (key: string) => t(`analytics.schemas:components.${of}.singleSelectField.${key}`);
  const nameOf = (id: string) => t(`analytics:constants.${of}.${id}`);
  return (
    <SelectModalField
      {...props}
      fieldName={name}
      markDirty
      disableSortButton
      onSort={keepOrder}
      label={text("label")}
      placeholder={text("placeholder")}
      dialogTitle={text("dialogTitle")}
      list={ids.map((id) => ({ id, name: nameOf(id) }))}
      status={status}
      onReload={reload}
      getSelectedName={nameOf}
    />
  );
}

export const CategoriesSingleSelectField = (props: CatalogueSelectFieldProps) => (
  <CatalogueSelectField {...props} of="categories" ids={Object.keys(useCatalogue().categories)} />
);

/** Selects a figure's property, from one category or from all. */
export function PropertiesSingleSelectField({ category, ...props }: CatalogueSelectFieldProps & { category?: string }) {
  const { categories } = useCatalogue();
  // Categories can share a property, so ids are made unique below. For categories a with x and y,
  // and b with y and z, the list x, y, y, z becomes x, y, z. A category that the catalogue lacks
  // gives no options.
  const ids = (category ? [categories[category] ?? {}] : Object.values(categories)).flatMap((properties) => Object.keys(properties));
  return <CatalogueSelectField {...props} of="properties" ids={[...new Set(ids)]} />;
}
