/*
 * Shows the rating box with sample results, one for each of six types of scales. `rated` returns a
 * render function for a result with just the fields that the box reads. Its status and survey type
 * have to stay as they are, or the box renders nothing.
 */
import type { Scale } from "#common/scales.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import type { SurveyResultEntry } from "../store.ts";
import { SurveysResultRatingBox } from "./SurveysResultRatingBox.tsx";

const options = ["Every week", "Now and then", "Never"].map((label, ordering) => ({ id: label, label, ordering }));

/** Creates the ratings of a reviewed result, in which one question was not answered. */
const rated = (scale: Scale, ratings: number[]) => () => (
  <div className="max-w-lg">
    <SurveysResultRatingBox
      item={
        {
          reviewStatus: "completed",
          survey: { type: "survey" },
          scale,
          answers: [...ratings, null].map((rating, index) => ({ id: String(index), rating })),
        } as SurveyResultEntry
      }
    />
  </div>
);

/**
 * Ratings are fractions of the scale and not its numbers: from 1 to 10, a rating of 0 stands for 1
 * and a rating of 1 for 10.
 */
export default gallery("Ratings of a result", {
  Faces: rated({ type: "mood", payload: { checked: [0, 2, 4] } }, [1, 1, 0.5]),
  Words: rated({ type: "choice", payload: { variants: "disagree-agree" } }, [1, 1, 1, 0]),
  Icons: rated({ type: "iconic", payload: { max: 10, step: 2, icon: "heart" } }, [0.4, 1]),
  Numbers: rated({ type: "rating", payload: { min: 1, max: 10 } }, [0, 1]),
  Slider: rated({ type: "slider", payload: { max: 100, step: 10 } }, [0.1, 0.7]),
  Options: rated({ type: "custom", payload: { options } }, [1, 0.5, 0.5]),
});
