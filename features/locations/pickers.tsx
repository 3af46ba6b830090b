import { useMemo, type ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { locations } from "./store.ts";

const pickers = sectionPickers(locations);
export const { SingleSelectField: LocationsSingleSelectField } = pickers;

/** Chosen in a filter, it asks for records without an office. */
export const noLocationId = "NULL";

/** Several offices; the first choice stands for none. */
export function LocationsMultiSelectField(props: ComponentProps<typeof pickers.MultiSelectField>) {
  const { t, ready } = useTranslation("locations", { useSuspense: false });
  const noOffice = ready ? t("locations:components.multiSelectField.noOffice") : "";
  const extraItems = useMemo(() => [{ id: noLocationId, name: noOffice, className: "rounded-b-none border-b border-line" }], [noOffice]);
  return <pickers.MultiSelectField extraItems={extraItems} {...props} />;
}
