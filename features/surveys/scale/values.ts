import { readScalePayload } from "#common/scalePayload.ts";
import type { Scale } from "#common/scales.ts";

/** Returns the form value of a stored scale. Its options are sorted and have no `ordering`: the order of the list counts from here on. */
export function toScaleValue(scale: Scale | null | undefined): Scale | null {
  if (!scale) return null;
  const { type, payload } = scale;
  const options = payload.options?.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)).map(({ id, label }) => ({ id, label }));
  return { type, payload: options ? { options } : payload };
}

/** Converts the form value of a scale to the request. An `ordering` from a draft of another client can be outdated. */
export function toSentScale({ type, payload }: Scale): Scale {
  const options = payload.options?.map(({ id, label }) => ({ id, label }));
  return { type, payload: readScalePayload(type, options ? { options } : payload).payload };
}
