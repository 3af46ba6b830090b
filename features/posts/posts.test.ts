import { expect, test } from "vitest";
import en from "virtual:emojis/en";
import uk from "virtual:emojis/uk";
import { excerpt } from "./firstWords.ts";
import { applyPendingReactions } from "./wall/withWishes.ts";

test.each([
  ["**Boat day** is in two weeks.\nBring a hat", "Boat day is in two weeks."],
  ["\n\n> # Hello", "Hello"],
  ["- [the list](https://x.test) of names", "the list of names"],
  [
    "one of the very long sentences that somebody has written without any full stop",
    "one of the very long sentences that somebody has written…",
  ],
  ["![](https://x.test/a.png)", ""],
])("%j goes by its first words", (text, words) => expect(excerpt(text)).toBe(words));

const stored = [
  { text: "👏", count: 2, selfReaction: true },
  { text: "🌊", count: 1, selfReaction: false },
];
test.each([
  ["what is taken back goes down", { "👏": false }, ["👏1", "🌊1"]],
  ["what is added goes up, and comes last if it is new", { "🌊": true, "☕": true }, ["👏2*", "🌊2*", "☕1*"]],
  ["what has come from the service by now counts once", { "👏": true }, ["👏2*", "🌊1"]],
] as const)("%s", (_, wishes, expected) =>
  expect(applyPendingReactions(stored, wishes).map(({ text, count, selfReaction }) => text + count + (selfReaction ? "*" : ""))).toEqual(
    expected,
  ),
);

test("the picker offers no emoji that the service would refuse, and finds them in each language", () => {
  const offered = en.flat().map(([emoji]) => emoji);
  expect(offered.filter((emoji) => !/^\p{RGI_Emoji}$/v.test(emoji))).toEqual([]);
  expect(uk.flat().map(([emoji]) => emoji)).toEqual(offered);
  expect(new Set(offered).size).toBeGreaterThan(1500);
});
