import type { FeatureDescriptor, MenuEntry } from "./feature.ts";
import { mergeDeep } from "./lib/record.ts";
import { registerExtension } from "./records/additions.ts";

/** Merged descriptors of all features. Filled once before the first render, and constant afterwards. */
export type ModuleRegistry = Omit<FeatureDescriptor, "key" | "texts" | "adds">;

export const registry: ModuleRegistry = {};

/** Merges descriptors: lists are concatenated, objects merged, and other values replaced. */
export const mergeDescriptor = <T>(current: T, incoming: unknown): T =>
  mergeDeep(current, incoming, (before, more) => (Array.isArray(before) ? [...before, ...[more].flat()] : more));

export function fillRegistry(descriptors: FeatureDescriptor[]) {
  for (const { key: _, texts: __, adds = [], ...properties } of descriptors) {
    Object.assign(registry, mergeDescriptor(registry, properties));
    adds.forEach(registerExtension);
  }
}

/** Returns the title of the menu group that contains a matching entry, to tell apart entries with equal titles, such as "List". */
export const menuGroupOf = (matches: (entry: MenuEntry) => boolean): string | undefined =>
  Object.values(registry.menu ?? {})
    .flat()
    .find(({ children }) => children?.some(matches))?.title;
