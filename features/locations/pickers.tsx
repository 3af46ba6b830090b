import { useMemo, type ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { locations } from "./store.ts";

const pickers = sectionPickers(locations);
export const { SingleSelectField: LocationsSingleSelectField } = pickers;

/** The filter's value for records without an office. */
export const noLocationId = "NULL";
/** Translation key of the option for records without an office, by its id. */
export const noOffice = { [noLocationId]: "locations:components.multiSelectField.noOffice" };

/** Selects offices. The first option, "no office", finds records without one. */
export function LocationsMultiSelectField(props: ComponentProps<typeof pickers.MultiSelectField>) {
  const { t, ready } = useTranslation("locations", { useSuspense: false });
  const name = ready ? t(noOffice[noLocationId]) : "";
  const extraItems = useMemo(() => [{ id: noLocationId, name, className: "rounded-b-none border-b border-line" }], [name]);
  return <pickers.MultiSelectField extraItems={extraItems} {...props} />;
}
