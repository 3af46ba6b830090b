/*
 * Loads the analytics categories for one combination of entity, period and format and shares them
 * with the components below through a React context. The provider stores each answer together with
 * the key of its request, and derives the status by comparing that key with the current one. The
 * two lookup helpers at the end work on the categories passed to them and do not read the context.
 */
import { createContext, use, useMemo, useState, type ReactNode } from "react";
import type { AnalyticsCategories, AnalyticsPropertySpec, AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type SchemaKind = Pick<AnalyticsSchema, "entity" | "period" | "format">;

const { useRequests } = declareRequests("analytics.catalogue", {
  async load({ entity, period, format }: SchemaKind, signal) {
    const params = { entity, timeframe: period, format };
    return (await get<AnalyticsCategories>(["analytics", "categories"], { params, signal, hasNoRecords: true })).result;
  },
});

type Catalogue = { categories: AnalyticsCategories; status: RequestStatus; reload: () => void };

/**
 * Outside a provider, `useCatalogue` returns this value: no categories, and a `reload` that does
 * nothing.
 */
const Context = createContext<Catalogue>({ categories: {}, status: "unset", reload: () => {} });

/** Loads the figures that a schema with this subject, period and format can contain. Form fields in `children` offer them. */
export function CatalogueProvider({ entity, period, format, children }: SchemaKind & { children: ReactNode }) {
  const { load } = useRequests();
  const [tries, setTries] = useState(0);
  // Counting `tries` in the key lets `reload` start a new request although the three props are the
  // same.
  const requestKey = [entity, period, format, tries].join();
  const [loaded, setLoaded] = useState<{ key: string; categories?: AnalyticsCategories }>();

  useEffectOn(() => {
    let isCurrent = true;
    // An answer that arrives after the key has changed or the provider is gone is dropped. An
    // answer without categories is stored too, and counts as an error below.
    void load({ entity, period, format }).then((categories) => isCurrent && setLoaded({ key: requestKey, categories }));
    return () => void (isCurrent = false);
  }, [requestKey]);

  const catalogue = useMemo<Catalogue>(() => {
    const reload = () => setTries((count) => count + 1);
    // While the stored answer belongs to an earlier key, its categories are withheld, so fields do
    // not offer figures of the previous combination.
    if (loaded?.key !== requestKey) return { categories: {}, status: "loading", reload };
    return { categories: loaded.categories ?? {}, status: loaded.categories ? "success" : "error", reload };
  }, [loaded, requestKey]);
  return <Context value={catalogue}>{children}</Context>;
}

export const useCatalogue = () => use(Context);

/** Returns the filters and options of a figure, or undefined if the category does not contain it. */
export const specOf = (categories: AnalyticsCategories, category: string, property: string): AnalyticsPropertySpec | undefined =>
  categories[category]?.[property];

/** Returns the first category that contains a figure. */
export const categoryOf = (categories: AnalyticsCategories, property: string) =>
  Object.keys(categories).find((category) => property in categories[category]!) ?? "";
