import { readScalePayload } from "#common/scalePayload.ts";
import type { Scale } from "#common/scales.ts";
import type { FormError } from "#kit/form/formRules.ts";

const endings: Record<string, string> = { required: "required", atLeast: "min", atMost: "max" };

/** Returns the errors of a scale. `keyPrefix` is the prefix of their translation keys. */
export function findScaleErrors(scale: Scale | null | undefined, keyPrefix: string): FormError[] {
  if (!scale) return [["scale", `${keyPrefix}.scale.required`, true]];
  const { errors } = readScalePayload(scale.type, scale.payload);
  return Object.entries(errors).map(([path, { message }]) => {
    // all numeric scales share their messages
    const name = path === "checked" ? "mood" : path.startsWith("options") ? "custom.options.label" : `iconic.${path}`;
    // a label of only spaces has another message than an empty one
    const isBlank = message === "required" && !!scale.payload.options?.[Number(path.split(".")[1])]?.label;
    return [`scale.payload.${path}`, `${keyPrefix}.scale.${name}.${isBlank ? "min" : (endings[message] ?? "invalid")}`, true];
  });
}
