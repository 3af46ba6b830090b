import type { ComponentType } from "react";
import type { TrayItem } from "#core/feature.ts";

type OrderedTrayItem = TrayItem & { ordering: number };

/** Tools may be registered bare; those of one ordering keep the order of the features. */
export const normalizeTrayItems = (entries: (TrayItem | ComponentType)[] = []): OrderedTrayItem[] =>
  entries
    .map((entry) => ({ ordering: 50, ...("component" in entry ? entry : { component: entry }) }))
    .sort((a, b) => a.ordering - b.ordering);
