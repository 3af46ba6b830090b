import { readScalePayload } from "#common/scalePayload.ts";
import type { Scale } from "#common/scales.ts";
import type { FormError } from "#kit/form/formRules.ts";

/** Last part of a message's translation key, by error. */
const messageEndings: Record<string, string> = { required: "required", atLeast: "min", atMost: "max" };

/** Returns the part of the translation keys that stands for an invalid setting. All numeric scales share their messages. */
function settingKeyOf(path: string) {
  if (path === "checked") return "mood";
  return path.startsWith("options") ? "custom.options.label" : `iconic.${path}`;
}

/** Returns the errors of a scale. `keyPrefix` is the prefix of their translation keys. */
export function findScaleErrors(scale: Scale | null | undefined, keyPrefix: string): FormError[] {
  if (!scale) return [["scale", `${keyPrefix}.scale.required`, /* isWrong */ true]];
  const { errors } = readScalePayload(scale.type, scale.payload);
  return Object.entries(errors).map(([path, { message }]) => {
    const [, optionIndex] = path.split(".");
    const hasOnlySpaces = message === "required" && !!scale.payload.options?.[Number(optionIndex)]?.label;
    const ending = hasOnlySpaces ? "min" : (messageEndings[message] ?? "invalid");
    return [`scale.payload.${path}`, `${keyPrefix}.scale.${settingKeyOf(path)}.${ending}`, /* isWrong */ true];
  });
}
