import { useTranslation } from "react-i18next";
import type { WidgetFilterParts } from "#core/feature.ts";
import { fetchCode } from "#core/lazy.ts";
import { registry } from "#core/registry.ts";
import "../widgetFilters.ts";

/** The widgets that features bring, by their types. */
export const widgetTypes = () => registry.modules?.dashboard?.widgets ?? {};

/** The words of the dashboard, and those of the features that name their widgets. */
export const useWidgetTexts = () =>
  useTranslation(["dashboard", ...new Set(Object.values(widgetTypes()).map(({ name }) => name.split(":")[0]!))]);

const none: WidgetFilterParts = { names: {}, values: {}, list: async () => ({ filters: { fields: [] } }) };
const loaded = new Map<string, Promise<WidgetFilterParts>>();

/** What a number of this type can be narrowed by. What could not be fetched is asked for again the next time. */
export function loadFilters(type: string): Promise<WidgetFilterParts> {
  const widget = widgetTypes()[type];
  if (widget?.type !== "custom") return Promise.resolve(none);
  const known = loaded.get(type);
  if (known) return known;
  const coming = fetchCode(widget.filters).then(({ filters }) => filters);
  coming.catch(() => loaded.delete(type));
  loaded.set(type, coming);
  return coming;
}
