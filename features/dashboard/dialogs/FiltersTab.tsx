import { createElement, type ComponentType } from "react";
import { useWatch } from "react-hook-form";
import type { WidgetFilters } from "#common/records/dashboard.ts";
import { FILTERS_LIMIT } from "#core/constants/forms.ts";
import { lazyNamed } from "#core/lazy.ts";
import { toArray } from "#core/lib/lists.ts";
import { FilterFields } from "#kit/section/SectionFilters.tsx";
import { loadFilters } from "../widgets/types.ts";

const placeOf = (name: string) => `filters.${name}`;
const countOf = (value: unknown) => toArray(value).filter(Boolean).length;

/** Loads the filters of the counted list, under the widget's own names. */
async function loadTab(type: string) {
  const { names, list } = await loadFilters(type);
  const { fields, useCanRead } = (await list()).filters;
  const own = Object.entries(names).flatMap(([name, of]) =>
    fields.filter((field) => field.name === of).map((field) => ({ ...field, name: placeOf(name) })),
  );

  function Tab({ without = [] }: { without?: string[] }) {
    const shown = own.filter(({ name }) => !without.some((one) => placeOf(one) === name));
    const chosen: WidgetFilters = useWatch({ name: "filters" }) ?? {};
    const remain = Math.max(0, FILTERS_LIMIT - Object.values(chosen).reduce((sum, value) => sum + countOf(value), 0));
    const isOff = (place: string) =>
      remain === 0 && !Object.entries(chosen).some(([name, value]) => placeOf(name) === place && countOf(value));
    return <FilterFields {...{ fields: shown, useCanRead, remain, isOff }} />;
  }
  return { Tab };
}

type TabProps = { without?: string[] };
const tabs = new Map<string, ComponentType<TabProps>>();
function tabOf(type: string) {
  if (!tabs.has(type))
    tabs.set(
      type,
      lazyNamed(() => loadTab(type), "Tab"),
    );
  return tabs.get(type)!;
}

/** Shows the filters of a widget type. Their code is loaded on demand. */
export const FiltersTab = ({ type, ...props }: TabProps & { type: string }) => createElement(tabOf(type), props);
