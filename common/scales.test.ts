/*
 * Checks the arithmetic of scales in tables of cases, from the positions of a scale to the
 * statistics of its ratings. Positions are tested with their values and back again, since counts
 * and ranges find a position by its exact value. The later tables pass ratings as such stored
 * values from 0 to 1, and expect counts, percentages or numbers on the scale.
 */
import { expect, it } from "vitest";
import { countPositions, positionOf, positions, rangeOf, type Scale, type ScalePayload } from "./scales.ts";

const scale = (type: Scale["type"], payload: ScalePayload): Scale => ({ type, payload });
/**
 * Deliberately not in the order of their ordering, so that the cases fail if positions are not
 * sorted.
 */
const options = [
  { id: "worst", label: "Never", ordering: 2 },
  { id: "best", label: "Always", ordering: 0 },
  { id: "middle", label: "Sometimes", ordering: 1 },
];
/**
 * Values of any scale with 11 positions, whether it runs from 0 to 10 or up to 5 in halves.
 */
const tenths = [0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1];

// Values depend on the index, not on the amount: on the rating from 1 to 10, a 6 has index 5 of 9,
// and 5 / 9 gives 0.56. A slider to 1e9 would exceed 101 positions and gets none.
it.each<[string, Scale, (number | string)[], number[]]>([
  ["all faces", scale("mood", { checked: [0, 1, 2, 3, 4] }), [0, 1, 2, 3, 4], [0, 0.25, 0.5, 0.75, 1]],
  ["two faces", scale("mood", { checked: [1, 3] }), [1, 3], [0, 1]],
  ["words", scale("choice", { variants: "disagree-agree" }), ["disagree", "agree"], [0, 1]],
  [
    "from one",
    scale("rating", { min: 1, max: 10 }),
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
    [0, 0.11, 0.22, 0.33, 0.44, 0.56, 0.67, 0.78, 0.89, 1],
  ],
  ["from zero", scale("rating", { min: 0, max: 10 }), [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10], tenths],
  [
    "eighths",
    scale("iconic", { icon: "star", max: 4, step: 0.5 }),
    [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5, 4],
    [0, 0.13, 0.25, 0.38, 0.5, 0.63, 0.75, 0.88, 1],
  ],
  ["half icons", scale("iconic", { icon: "star", max: 5, step: 0.5 }), [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5, 4, 4.5, 5], tenths],
  [
    "a maximum between two steps, rounded up to the next one",
    scale("slider", { max: 10, step: 3 }),
    [0, 3, 6, 9, 12],
    [0, 0.25, 0.5, 0.75, 1],
  ],
  ["options", scale("custom", { options }), ["best", "middle", "worst"], [1, 0.5, 0]],
  ["more positions than allowed", scale("slider", { max: 1e9, step: 1 }), [], []],
])("positions and their values: %s", (_, subject, expectedPositions, expectedValues) => {
  const found = positions(subject);
  expect(found.map(({ position }) => position)).toEqual(expectedPositions);
  expect(found.map(({ value }) => value)).toEqual(expectedValues);
  // The value of an input maps back to the selected position.
  expect(expectedValues.map((value) => positionOf(subject, value))).toEqual(expectedPositions);
});

it("values are rounded to hundredths, halves up", () => {
  // With 41 positions, index 23 is 57.5 hundredths, 1 is 2.5 and 29 is 72.5, so each of them is a
  // half to round up.
  const long = positions(scale("slider", { max: 40, step: 1 }));
  expect([long[23]!.value, long[1]!.value, long[29]!.value]).toEqual([0.58, 0.03, 0.73]);
});

// A rating that matches no position still counts in the total of faces, so one of two is 50
// percent. Custom scales leave it out: of four ratings three match, which gives 33 and 67.
it.each<[string, Scale, number[], [number, number][]]>([
  [
    "faces",
    scale("mood", { checked: [0, 2, 4] }),
    [1, 1, 0.5],
    [
      [0, 0],
      [1, 33],
      [2, 67],
    ],
  ],
  [
    "faces, and a rating that matches none",
    scale("mood", { checked: [0, 4] }),
    [1, 0.5],
    [
      [0, 0],
      [1, 50],
    ],
  ],
  [
    "words",
    scale("choice", { variants: "no-yes" }),
    [1, 1, 0, 1],
    [
      [1, 25],
      [3, 75],
    ],
  ],
  [
    "options, and a rating that matches none",
    scale("custom", { options }),
    [1, 0.5, 0.5, 0.2],
    [
      [1, 33],
      [2, 67],
      [0, 0],
    ],
  ],
  [
    "57 of 100",
    scale("choice", { variants: "no-yes" }),
    Array.from({ length: 100 }, (_, index) => (index < 57 ? 0 : 1)),
    [
      [57, 57],
      [43, 43],
    ],
  ],
  [
    "no ratings",
    scale("choice", { variants: "no-yes" }),
    [],
    [
      [0, 0],
      [0, 0],
    ],
  ],
])("counts and percentages of positions: %s", (_, subject, ratings, counts) => {
  expect(countPositions(subject, ratings).map(({ count, percent }) => [count, percent])).toEqual(counts);
});

// For 6, 6 and 7 the stored values are turned back into 5, 5 and 6 ninths, so the mean is 6.33 and
// shown as 6.3. Averaging 0.56, 0.56 and 0.67 directly would give 6.37, and thus 6.4.
it.each<[string, Scale, number[], [number, number, number] | undefined]>([
  ["icons", scale("iconic", { icon: "star", max: 10, step: 2 }), [0.4, 1], [4, 10, 7]],
  ["five icons", scale("iconic", { icon: "heart", max: 5, step: 1 }), [0.4, 0.8], [2, 4, 3]],
  ["a slider", scale("slider", { max: 100, step: 10 }), [0, 0, 0.2], [0, 20, 6.7]],
  ["5, 3 and 5 stars", scale("iconic", { icon: "star", max: 5, step: 1 }), [1, 0.6, 1], [3, 5, 4.3]],
  ["6, 6 and 7 on a scale from one", scale("rating", { min: 1, max: 10 }), [0.56, 0.56, 0.67], [6, 7, 6.3]],
  ["a scale from one", scale("rating", { min: 1, max: 10 }), [0, 1], [1, 10, 5.5]],
  ["an average between two tenths", scale("rating", { min: 0, max: 1 }), [0, 0, 1], [0, 1, 0.3]],
  ["words have no numbers", scale("choice", { variants: "no-yes" }), [0, 1], undefined],
  ["no ratings", scale("slider", { max: 10, step: 1 }), [], undefined],
])("lowest, highest and average rating in the scale's numbers: %s", (_, subject, ratings, range) => {
  const found = rangeOf(subject, ratings);
  // Passes undefined through, for scales without numbers and for empty ratings.
  expect(found && [found.min, found.max, found.average]).toEqual(range);
});
