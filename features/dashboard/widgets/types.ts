import type { WidgetPayload } from "#common/records/dashboard.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { fetchCode } from "#core/lazy.ts";
import { registry } from "#core/registry.ts";
import "../widgetFilters.ts";

/** The widgets that features bring, by their types. */
export const widgetTypes = () => registry.modules?.dashboard?.widgets ?? {};

/** How high a widget is where all stand below each other. */
export const heightOf = (type: string) =>
  widgetTypes()[type]?.type === "custom" ? "min-h-22" : "max-xl:max-h-80 max-xl:min-h-63 print:max-h-none!";

/** Says what a widget counts; a diagram can count several things, each over several times. */
export function widgetDescriptionKey(type: string, { dataToDisplay, timeRange }: WidgetPayload = {}): string | undefined {
  const widget = widgetTypes()[type];
  if (!widget || widget.type === "base") return undefined;
  return widget.type === "diagram" ? `${widget.texts}.about.${dataToDisplay}.${timeRange}` : widget.about;
}

const none: WidgetFilterParts = { names: {}, values: {}, list: async () => ({ filters: { fields: [] } }) };
const loaded = new Map<string, Promise<WidgetFilterParts>>();

/** What a number or a diagram of this type can be narrowed by. What could not be fetched is asked for again the next time. */
export function loadFilters(type: string): Promise<WidgetFilterParts> {
  const widget = widgetTypes()[type];
  if (!widget || widget.type === "base") return Promise.resolve(none);
  const known = loaded.get(type);
  if (known) return known;
  const coming = fetchCode(widget.filters).then(({ filters }) => filters);
  coming.catch(() => loaded.delete(type));
  loaded.set(type, coming);
  return coming;
}
