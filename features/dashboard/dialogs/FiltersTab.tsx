/*
 * Shows the filter fields of a widget type inside the surrounding form. A lazily loaded component
 * is made once per type and cached; its loader narrows a list's filters to those the widget has
 * names for. On render it counts the values selected under `filters` and passes on how many more
 * may be chosen.
 */
import { createElement, type ComponentType } from "react";
import { useWatch } from "react-hook-form";
import type { WidgetFilters } from "#common/records/dashboard.ts";
import { FILTERS_LIMIT } from "#core/constants/forms.ts";
import { lazyNamed } from "#core/lazy.ts";
import { toArray } from "#core/lib/lists.ts";
import { FilterFields } from "#kit/section/SectionFilters.tsx";
import { loadFilters } from "../widgets/types.ts";

const fieldName = (name: string) => `filters.${name}`;
const countOf = (value: unknown) => toArray(value).filter(Boolean).length;

/** Loads the filters of the list whose records the widget counts. Their fields get the names that the widget has for them. */
async function loadTab(type: string) {
  const { names, list } = await loadFilters(type);
  const { fields, useCanRead } = (await list()).filters;
  // An entry `{ a: "b" }` in `names` turns the list's field "b" into a field named "filters.a". A
  // name without a matching list field yields nothing.
  const widgetFields = Object.entries(names).flatMap(([name, listName]) =>
    fields.filter((field) => field.name === listName).map((field) => ({ ...field, name: fieldName(name) })),
  );

  function Tab({ without = [] }: { without?: string[] }) {
    const hiddenFields = without.map(fieldName);
    const shown = widgetFields.filter(({ name }) => !hiddenFields.includes(name));
    const selected: WidgetFilters = useWatch({ name: "filters" }) ?? {};
    const selectedCount = Object.values(selected).reduce((sum, value) => sum + countOf(value), 0);
    const remain = Math.max(0, FILTERS_LIMIT - selectedCount);
    const hasValue = (field: string) => Object.entries(selected).some(([name, value]) => fieldName(name) === field && countOf(value));
    // At the limit, fields that already have a value stay enabled, so that the user can still
    // deselect something.
    const isDisabled = (field: string) => remain === 0 && !hasValue(field);
    return <FilterFields {...{ fields: shown, useCanRead, remain, isDisabled }} />;
  }
  return { Tab };
}

type TabProps = { without?: string[] };
/**
 * A lazy component created during each render would be a new type every time, and React would
 * remount it and lose its state.
 */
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
