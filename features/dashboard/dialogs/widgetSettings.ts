import type { WidgetFilters, WidgetNames, WidgetPayload } from "#common/records/dashboard.ts";
import { isSame } from "#core/lib/same.ts";
import { toArray } from "#core/lib/lists.ts";
import type { RecordsState } from "#core/records/recordsSlice.ts";
import type { FilterValueTypes } from "../widgetFilters.ts";
import { loadFilters } from "../widgets/types.ts";

const isEmpty = (value: unknown) => toArray(value).filter(Boolean).length === 0;

/** Returns the filters to send. A filter that was cleared is null; one that was never set is omitted. */
const sentFilters = (filters: WidgetFilters, stored: WidgetFilters = {}): WidgetFilters =>
  Object.fromEntries(
    Object.entries(filters)
      .filter(([name, value]) => !isEmpty(value) || name in stored)
      .map(([name, value]) => [name, isEmpty(value) ? null : value]),
  );

/**
 * Returns the names of the selected records. They are stored with the widget, which can then show them without loading the records.
 * A record that is not in the Redux store keeps the name that is stored with the widget.
 */
function namesOf(filters: WidgetFilters, valueTypes: FilterValueTypes, records: RecordsState, stored: WidgetNames = {}): WidgetNames {
  function nameOf(filter: string, kind: string, id: string) {
    const record = records[kind]?.[id] as { name?: string; status?: string } | undefined;
    if (!record) return stored[filter]?.[id] ?? {};
    return { id, name: record.name, ...(kind === "vacancy" && { status: record.status }) };
  }
  return Object.fromEntries(
    Object.entries(filters).flatMap(([filter, selectedIds]) => {
      const kind = valueTypes[filter];
      if (typeof kind !== "string") return [];
      return [[filter, Object.fromEntries(toArray(selectedIds ?? []).map((id) => [id, nameOf(filter, kind, id)]))]];
    }),
  );
}

/** Converts the filters of a dialog to the widget's payload. */
export async function toPayload(type: string, filters: WidgetFilters, records: RecordsState, stored: WidgetPayload = {}) {
  const currentFilters = sentFilters(filters, stored.filters);
  // unchanged filters keep their stored names
  if (isSame(currentFilters, stored.filters ?? {})) return { filters: currentFilters, additionalInfo: stored.additionalInfo ?? {} };
  const { valueTypes } = await loadFilters(type);
  return { filters: currentFilters, additionalInfo: namesOf(currentFilters, valueTypes, records, stored.additionalInfo) };
}

/** Returns the settings that have changed. Changed filters are sent together with the names of their records (`additionalInfo`). */
export function changedSettings({ additionalInfo, ...settings }: WidgetPayload, { payload }: { payload: WidgetPayload }): WidgetPayload {
  const storedSettings: WidgetPayload = { filters: {}, ...payload };
  const changed = Object.fromEntries(Object.entries(settings).filter(([name, value]) => !isSame(value, storedSettings[name])));
  return "filters" in changed ? { ...changed, additionalInfo } : changed;
}
