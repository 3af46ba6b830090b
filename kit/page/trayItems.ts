import type { ComponentType } from "react";
import type { TrayItem } from "#core/feature.ts";

type OrderedTrayItem = TrayItem & { ordering: number };
const defaultOrdering = 50;

/** Sorts tools by `ordering`. Equal ones keep the order of the features. */
export const normalizeTrayItems = (entries: (TrayItem | ComponentType)[] = []): OrderedTrayItem[] =>
  entries
    .map((entry) => ({ ordering: defaultOrdering, ...("component" in entry ? entry : { component: entry }) }))
    .sort((a, b) => a.ordering - b.ordering);
