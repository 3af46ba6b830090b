import type { ScaleType } from "#common/kinds.ts";
import type { ScalePayload } from "#common/scales.ts";
import { newId } from "#common/document/ids.ts";

/** Creates an option without a label. Its id identifies it in charts. */
export const newOption = () => ({ id: newId(), label: "" });

/** Default settings of each type of scale. */
export const defaultPayloads: Record<ScaleType, () => ScalePayload> = {
  mood: () => ({ checked: [0, 1, 2, 3, 4] }),
  choice: () => ({ variants: "no-yes" }),
  rating: () => ({ min: 1, max: 10 }),
  iconic: () => ({ icon: "star", step: 1, max: 10 }),
  slider: () => ({ step: 1, max: 10 }),
  custom: () => ({ options: [newOption(), newOption()] }),
};
