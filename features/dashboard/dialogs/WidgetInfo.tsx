/*
 * Lists the filters of a counter as lines of a label and the selected values, below the
 * description of its type. The texts of the values come from one of three sources: a hook that
 * names fixed options, a translation for special options, or the record names stored in the
 * widget's payload. No records are requested here. Filters for which no text is found get no line.
 */
import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { toArray } from "#core/lib/lists.ts";
import type { WidgetEntry } from "../store.ts";
import type { FilterValueTypes, UseOptionName } from "../widgetFilters.ts";
import { widgetDescriptionKey } from "../widgets/types.ts";

/** The order in which filters are listed. */
const order = (
  "vacancies platforms departments steps locations recruiters roles skills tags positions levels employments inventoryTypes users " +
  "reachedSteps recruitersStatus candidatesStatus vacanciesStatus hiringStatus inventoryStatus inventoryState publicationStatus " +
  "contactType testPeriod status country languages"
).split(" ");

type WidgetInfoProps = {
  widget: WidgetEntry;
  /**
   * A function is a hook that returns the naming function for a filter's options. For other
   * values, the names are taken from `emptyOptions` and the payload.
   */
  valueTypes: FilterValueTypes;
  /** Translation keys of options such as "without an office", by the option's value. */
  emptyOptions?: Record<string, string>;
};

/** Describes what a counter shows. */
export function WidgetInfo({ widget, valueTypes, emptyOptions = {} }: WidgetInfoProps) {
  const { t } = useTranslation("dashboard");
  const translateMenu = useMenuText();
  // A key such as "common:none" gives the namespace "common". The namespaces are passed to
  // `useTranslation`, so that their texts are loaded before they are used.
  const namespaces = Object.values(emptyOptions).map((translationKey) => translationKey.split(":")[0]!);
  const { t: translateOption } = useTranslation(namespaces);
  const descriptionKey = widgetDescriptionKey(widget.type, widget.payload);
  const { filters = {}, additionalInfo = {} } = widget.payload;
  // A filter that is missing from `order` has the index -1 and therefore comes before the listed
  // ones.
  const lines = Object.keys(filters)
    .toSorted((one, other) => order.indexOf(one) - order.indexOf(other))
    .flatMap((filter): { filter: string; text: ReactNode }[] => {
      const valueType = valueTypes[filter];
      // A cleared filter can be stored as null, and becomes an empty list here.
      const selectedValues = toArray(filters[filter] ?? []).filter(Boolean);
      if (typeof valueType === "function")
        return selectedValues.length ? [{ filter, text: <OptionNames use={valueType} values={selectedValues} /> }] : [];
      // the names of selected records are stored with the widget
      const names = selectedValues.flatMap((id) =>
        emptyOptions[id] ? translateOption(emptyOptions[id]) : (additionalInfo[filter]?.[id]?.name ?? []),
      );
      // An id without a stored name adds nothing to `names`. If that leaves the list empty, the
      // whole line is omitted rather than shown with a label only.
      return names.length ? [{ filter, text: names.join(", ") }] : [];
    });
  return (
    <div className="grid gap-4 px-5 pt-1 pb-5">
      {descriptionKey && <Alert severity="info">{translateMenu(descriptionKey)}</Alert>}
      {lines.length > 0 && (
        <div>
          <h3 className="mb-1 font-semibold text-ink">{t("dashboard:modals.info.filters")}</h3>
          <ul>
            {lines.map(({ filter, text }) => (
              <li key={filter} className="py-0.5 wrap-anywhere">
                {t(`dashboard:modals.info.${filter}`)}: <span className="text-ink">{text}</span>
              </li>
            ))}
          </ul>
        </div>
      )}
    </div>
  );
}

/**
 * A component of its own, because `use` is a hook: calling it in the loop of `WidgetInfo` would
 * change the number of hooks whenever the filters change.
 */
const OptionNames = ({ use: useOptionName, values }: { use: UseOptionName; values: string[] }) => values.map(useOptionName()).join(", ");
