/*
 * Tests the functions behind the charts without rendering anything: how answers are grouped and
 * averaged, when a radar chart is possible, which ticks a scale gets, how many of them fit, and
 * how ratings and names are written. Small helpers turn short strings into respondents and turn
 * results back into strings, so that a table row shows its input next to the expected text.
 */
import { describe, expect, it, test } from "vitest";
import type { Scale } from "#common/scales.ts";
import { fitTicks, formatRating, scaleChartTicks, toLines } from "./ticks.ts";
import { barsOf, everybody, hasRadar, radarOf, type Rater, type SkillValue } from "./ratings.ts";

/** Creates a respondent: "A 0.5, B" rates skill A and not skill B. In "- 0.5", the question belongs to no skill. */
const rater = (id: string, answers?: string): Rater => ({
  id,
  surveyResult: answers
    ? {
        answers: answers.split(", ").map((answer) => {
          const [name, rating] = answer.split(" ");
          // The text "0" is truthy, so a rating of 0 stays 0, while a missing number becomes null.
          return { skill: name === "-" ? null : { name: name! }, rating: rating ? Number(rating) : null };
        }),
      }
    : null,
});
/**
 * A skill without ratings is written with "-", and a rating of 0 with "0". Answers without a skill
 * have an empty name, hence the leading space in " 0.5".
 */
const format = (values: SkillValue[]) => values.map(({ skill, value }) => `${skill} ${value ?? "-"}`).join(", ");

// `radar` is given only where it differs from `bars`. For respondent 2, the bars keep A and B from
// the other respondent as unrated, while the radar leaves them out. Averages count ratings and not
// respondents: B, rated once with 0.25, stays 0.25.
test.each<[string, Rater[], string, bars: string, radar?: string]>([
  ["an answer by only one respondent", [rater("1", "A 0.5, B 0.25"), rater("2", "A 1")], everybody, "A 0.75, B 0.25"],
  ["a respondent without answers", [rater("1", "A 1"), rater("2", "A 0.5"), rater("3")], everybody, "A 0.75"],
  ["a skill that nobody rated", [rater("1", "A 1, B"), rater("2", "A, B")], everybody, "A 1, B -"],
  ["one respondent", [rater("1", "A 0.5, B 0.25"), rater("2", "C 1")], "2", "A -, B -, C 1", "C 1"],
  ["two questions on one skill", [rater("1", "A 0.5, A 0.75")], "1", "A 0.625"],
  ["a rating without a skill", [rater("1", "- 0.5")], everybody, " 0.5"],
  ["an unrated answer without a skill", [rater("1", "A 0.5, -")], everybody, "A 0.5"],
  ["no respondents", [], everybody, ""],
])("skills in the charts: %s", (_, respondents, chartBy, bars, radar = bars) => {
  expect(format(barsOf(respondents, chartBy))).toBe(bars);
  expect(format(radarOf(respondents, chartBy))).toBe(radar);
});

test("ratings of deleted skills are not combined", () => {
  // The index serves as the rating. Without the fallback to `skillName`, both answers would share
  // the empty name and be averaged to 0.5.
  const answers = ["A", "B"].map((skillName, rating) => ({ skill: null, skillName, rating }));
  expect(format(barsOf([{ id: "1", surveyResult: { answers } }], everybody))).toBe("A 0, B 1");
});

it("needs three rated skills for a radar chart", () => {
  // Respondent 2 left C unrated and so has only two values. For everybody, the single rating of C
  // by respondent 1 is enough.
  const respondents = [rater("1", "A 1, B 1, C 1"), rater("2", "A 1, B 1, C")];
  expect([everybody, "1", "2"].map((chartBy) => hasRadar(respondents, chartBy))).toEqual([true, true, false]);
});

describe("the axis of ratings", () => {
  const scale = (type: Scale["type"], payload: Scale["payload"]): Scale => ({ type, payload });
  // The option with ordering 0 is the best and is expected at 1, so the ticks appear in the
  // reverse order of this list.
  const options = ["Always", "Sometimes", "Never"].map((label, ordering) => ({ id: label, label, ordering }));

  test.each<[string, Scale, string]>([
    ["faces", scale("mood", { checked: [0, 2, 4] }), "face 0 at 0, face 2 at 0.5, face 4 at 1"],
    ["half icons", scale("iconic", { icon: "star", max: 1, step: 0.5 }), "0 at 0, 0.5 at 0.5, 1 at 1"],
    ["words", scale("choice", { variants: "no-yes" }), "<no> at 0, <yes> at 1"],
    ["options, the best one on top", scale("custom", { options }), "0 (Never) at 0, 0.5 (Sometimes) at 0.5, 1 (Always) at 1"],
  ])("has %s", (_, subject, ticks) => {
    // The angle brackets show which texts went through the translation.
    const found = scaleChartTicks(subject, (word) => `<${word}>`);
    const nameOf = ({ text, face, hint }: (typeof found)[number]) =>
      face === undefined ? text + (hint ? ` (${hint})` : "") : `face ${face}`;
    expect(found.map((level) => `${nameOf(level)} at ${level.value}`).join(", ")).toBe(ticks);
  });

  /** Minimum distance between two ticks in pixels. */
  const minGap = 16;
  const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);
  // In the third case the gap is 80 / 97, about 0.82 pixels, so 20 is the first step that reaches
  // 16 pixels. In the last one no step does, and the step becomes the last index, which leaves
  // both ends.
  test.each([
    [11, 230, [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]],
    [101, 230, [0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100]],
    // 80 would be too close to the last tick
    [98, 80, [0, 20, 40, 60, 97]],
    [2, 0, [0, 1]],
  ])("selects as many of %i ticks as fit into %i pixels", (count, length, shown) =>
    expect(fitTicks(numbers(count), length, minGap)).toEqual(shown),
  );

  // On a scale from 1 to 10, the 6 is at 5 / 9, about 0.56, and 0.5 is halfway between 5 and 6.
  test.each<[string, Scale, number, string]>([
    ["exactly a position", scale("rating", { min: 1, max: 10 }), 0.56, "6"],
    ["an average between two", scale("rating", { min: 1, max: 10 }), 0.5, "5.5"],
    ["faces", scale("mood", { checked: [0, 4] }), 0.57, "57%"],
    ["words", scale("choice", { variants: "no-yes" }), 1, "100%"],
  ])("formats a rating: %s", (_, subject, value, text) => expect(formatRating(subject, value)).toBe(text));
});

// The limit includes the dots: "Negoti..." has 9 characters. A name is split at the last space
// within the limit, and a single word can only be cut.
test.each([
  ["Public speaking", 20, ["Public speaking"]],
  ["Public speaking", 9, ["Public", "speaking"]],
  ["Negotiation", 9, ["Negoti..."]],
  ["Work with people of other countries", 12, ["Work with", "people of..."]],
])("%s fits into lines of %i characters", (name, length, lines) => expect(toLines(name, length)).toEqual(lines));
