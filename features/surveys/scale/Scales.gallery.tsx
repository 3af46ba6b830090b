/*
 * Shows the scale inputs in the gallery with different types, payloads and starting values. Most
 * entries come from a helper that feeds one state value to an editable and a read-only copy, so a
 * selection in the first shows up in the second.
 */
import { useState, type ReactNode } from "react";
import type { ScaleType } from "#common/kinds.ts";
import type { ScalePayload } from "#common/scales.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { SurveysChoiceScaleInput } from "./SurveysChoiceScaleInput.tsx";
import { SurveysIconicScaleInput } from "./SurveysIconicScaleInput.tsx";
import { SurveysScaleInput } from "./SurveysScaleInput.tsx";

/**
 * The label doubles as the id, so the labels have to differ from each other.
 */
const options = ["Every week", "Now and then", "Never"].map((label, ordering) => ({ id: label, label, ordering }));

const Paper = ({ children }: { children: ReactNode }) => (
  <div className="max-w-150 rounded-lg border border-line bg-surface p-5">{children}</div>
);

/** Creates an example: an editable scale, its current value, and the same scale read-only. */
const scale = (type: ScaleType, payload: ScalePayload, start?: number) =>
  function Example() {
    // Without a start value the state is undefined and the text reads "Not rated"; a value of 0 is
    // still shown as 0.
    const [value, setValue] = useState(start);
    return (
      <Paper>
        <SurveysScaleInput scale={{ type, payload }} value={value} onChange={setValue} />
        <p className="my-3 border-b border-line pb-3 text-muted">{value ?? "Not rated"}</p>
        <SurveysScaleInput scale={{ type, payload }} value={value} disabled />
      </Paper>
    );
  };

/**
 * Some entries cover edge cases of the icon scale. Twenty icons need at least 20 × 26 = 520
 * pixels, so the row scrolls where there is less room. With step 2 and 5 icons, a last position of
 * 6 gets an area for 5 - (6 - 2) = 1 icon.
 */
export default gallery("Scales", {
  Mood: scale("mood", { checked: [0, 1, 2, 3, 4] }, 0.75),
  "Some faces": scale("mood", { checked: [1, 3] }),
  Words: scale("choice", { variants: "disagree-agree" }, 1),
  Numbers: scale("rating", { min: 0, max: 10 }, 0.7),
  Icons: scale("iconic", { icon: "star", step: 0.5, max: 5 }, 0.7),
  "Many icons": scale("iconic", { icon: "heart", step: 1, max: 20 }, 0.4),
  "Icons by twos": scale("iconic", { icon: "finger", step: 2, max: 5 }),
  Slider: scale("slider", { step: 3, max: 10 }, 0.5),
  "Long slider": scale("slider", { step: 1, max: 100 }),
  Options: scale("custom", { options }, 0.5),
  "As texts": () => (
    <Paper>
      <SurveysChoiceScaleInput payload={{ variants: "no-yes" }} onlyText />
      <SurveysIconicScaleInput payload={{ icon: "star", step: 1, max: 5 }} customText="of 5" value={1} disabled />
    </Paper>
  ),
});
