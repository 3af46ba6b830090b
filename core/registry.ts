import type { FeatureDescriptor } from "./feature.ts";

/** Every feature's descriptor merged into one. Filled once, before anything is drawn; nobody changes it afterwards. */
export type ModuleRegistry = Omit<FeatureDescriptor, "key" | "texts" | "stores">;

export const registry: ModuleRegistry = {};

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype && !("$$typeof" in value);

const copy = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(copy);
  return isPlain(value) ? Object.fromEntries(Object.entries(value).map(([key, member]) => [key, copy(member)])) : value;
};

/** Lists are joined, plain records merged by member, anything else replaced by the newcomer. */
export function mergeDescriptor(target: Record<string, unknown>, source: Record<string, unknown>) {
  for (const [key, incoming] of Object.entries(source)) {
    const held = target[key];
    if (incoming === undefined) continue;
    if (Array.isArray(held)) held.push(...(Array.isArray(incoming) ? incoming.map(copy) : [copy(incoming)]));
    else if (isPlain(held) && isPlain(incoming)) mergeDescriptor(held, incoming);
    else target[key] = copy(incoming);
  }
}

export function fillRegistry(descriptors: FeatureDescriptor[]) {
  for (const { key: _, texts: __, stores: ___, ...members } of descriptors) mergeDescriptor(registry, members);
}
