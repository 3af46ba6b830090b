import type { WidgetPayload } from "#common/records/dashboard.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { fetchCode } from "#core/lazy.ts";
import { registry } from "#core/registry.ts";
import "../widgetFilters.ts"; // declares the properties of `WidgetFilterParts`

/** Returns the widgets of all features: counters ("custom"), diagrams ("diagram"), and others with their own component ("base"). */
export const widgetTypes = () => registry.modules?.dashboard?.widgets ?? {};

/** Returns the height of a widget in the stacked layout. */
export const heightClassesOf = (type: string) =>
  widgetTypes()[type]?.type === "custom" ? "min-h-22" : "max-xl:max-h-80 max-xl:min-h-63 print:max-h-none!";

/** Returns the text that describes a widget's data. Diagrams have several kinds of data and periods. */
export function widgetDescriptionKey(type: string, { dataToDisplay, timeRange }: WidgetPayload = {}): string | undefined {
  const widget = widgetTypes()[type];
  if (!widget || widget.type === "base") return undefined;
  return widget.type === "diagram" ? `${widget.texts}.about.${dataToDisplay}.${timeRange}` : widget.descriptionKey;
}

const noFilters: WidgetFilterParts = { names: {}, valueTypes: {}, list: async () => ({ filters: { fields: [] } }) };
const loaded = new Map<string, Promise<WidgetFilterParts>>();

/** Loads the filters of a widget type. If that fails, it is tried again next time. */
export function loadFilters(type: string): Promise<WidgetFilterParts> {
  const widget = widgetTypes()[type];
  if (!widget || widget.type === "base") return Promise.resolve(noFilters);
  const cached = loaded.get(type);
  if (cached) return cached;
  const loading = fetchCode(widget.filters).then(({ filters }) => filters);
  loading.catch(() => loaded.delete(type));
  loaded.set(type, loading);
  return loading;
}
