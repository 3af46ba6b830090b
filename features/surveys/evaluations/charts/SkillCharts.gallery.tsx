/*
 * Provides gallery samples of the radar, column and horizontal charts of skills. A fixed set of
 * respondents is drawn on five scales, so each sample shows one chart with faces, numbers, words,
 * many steps and custom options. `of` turns a chart and a choice of respondents into a component
 * with one card per scale.
 */
import type { ComponentType } from "react";
import type { Scale } from "#common/scales.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { everybody, type Rater } from "./ratings.ts";
import { SurveysEvaluationColumnChart } from "./SurveysEvaluationColumnChart.tsx";
import { SurveysEvaluationHorizontalChart } from "./SurveysEvaluationHorizontalChart.tsx";
import { SurveysEvaluationRadarChart } from "./SurveysEvaluationRadarChart.tsx";
import type { SkillChartProps } from "./useSkillChart.tsx";

/**
 * Ratings are matched to these names by index, so the order matters. The third name has 32
 * characters and shows how charts treat long names.
 */
const skills = ["Clarity", "Ownership", "Planning ahead of large releases", "Feedback", "Analysis", "Delivery", "Teamwork"];
/**
 * Ratings are shares of the scale from 0 to 1, with null for a skill that was not rated.
 */
const rater = (id: string, ratings: (number | null)[]): Rater => ({
  id,
  surveyResult: { answers: ratings.map((rating, index) => ({ rating, skill: { name: skills[index]! } })) },
});
/**
 * `lead` has no rating for "Delivery" where `peer` has 0.5, and `late` has no result at all.
 */
const respondents = [rater("lead", [0.75, 1, 0.25, 0.5, 1, null, 0.75]), rater("peer", [1, 0.5, 0.5, 0.25, 0.75, 0.5, 1]), { id: "late" }];

const scales: Record<string, Scale> = {
  faces: { type: "mood", payload: { checked: [0, 1, 2, 3, 4] } },
  numbers: { type: "rating", payload: { min: 1, max: 10 } },
  words: { type: "choice", payload: { variants: "disagree-agree" } },
  "a hundred steps": { type: "slider", payload: { max: 100, step: 1 } },
  options: {
    type: "custom",
    payload: { options: ["Always", "Sometimes", "Never"].map((label, ordering) => ({ id: label, label, ordering })) },
  },
};
/**
 * "lead" in the samples below is the id of a respondent above, so the two must stay equal.
 */
const of = (Chart: ComponentType<SkillChartProps>, chartBy = everybody) =>
  function Charts() {
    return (
      <div className="grid gap-5 lg:grid-cols-2">
        {Object.entries(scales).map(([name, scale]) => (
          <div key={name} className="min-w-0 rounded-lg border border-line bg-surface p-5">
            <Chart {...{ chartBy, respondents, scale }} />
          </div>
        ))}
      </div>
    );
  };

export default gallery("Charts of skills", {
  Radar: of(SurveysEvaluationRadarChart),
  "Radar of one": of(SurveysEvaluationRadarChart, "lead"),
  Columns: of(SurveysEvaluationColumnChart),
  "Columns of one": of(SurveysEvaluationColumnChart, "lead"),
  "Horizontal bars": of(SurveysEvaluationHorizontalChart),
});
