/*
 * Checks the names taken from post texts, the merging of pending reactions into stored ones, and
 * the emoji lists. The first two run as tables with an input and an expected result in each row.
 */
import { expect, test } from "vitest";
import en from "virtual:emojis/en";
import ru from "virtual:emojis/ru";
import uk from "virtual:emojis/uk";
import { excerpt } from "./excerpt.ts";
import { applyPendingReactions } from "./wall/applyPendingReactions.ts";

// The long sentence is cut after 60 characters, inside "without", and the remaining "wit" is
// dropped before the ellipsis.
test.each([
  ["**Boat day** is in two weeks.\nBring a hat", "Boat day is in two weeks."],
  ["\n\n> # Hello", "Hello"],
  ["- [the list](https://x.test) of names", "the list of names"],
  [
    "one of the very long sentences that somebody has written without any full stop",
    "one of the very long sentences that somebody has written…",
  ],
  ["![](https://x.test/a.png)", ""],
])("a post with the text %j is named %j", (text, name) => expect(excerpt(text)).toBe(name));

/**
 * The dates run against the order of the array, so the expected "👏" before "🌊" shows sorting by
 * the oldest reaction. The summary without an entity appears in no result.
 */
const stored = [
  { entity: { text: "🌊", createdAt: "2026-03-02" }, count: 1, selfReaction: false },
  { entity: { text: "👏", createdAt: "2026-03-01" }, count: 2, selfReaction: true },
  { entity: null, count: 1, selfReaction: false },
];
// "👏2*" means two reactions, one of which is the user's own
test.each([
  ["a removed reaction decreases the count", { "👏": false }, ["👏1", "🌊1"]],
  ["an added reaction increases the count, and is last if it is new", { "🌊": true, "☕": true }, ["👏2*", "🌊2*", "☕1*"]],
  ["an added reaction counts once, even if the service already returns it", { "👏": true }, ["👏2*", "🌊1"]],
] as const)("%s", (_, pending, expected) =>
  expect(applyPendingReactions(stored, pending).map(({ text, count, selfReaction }) => text + count + (selfReaction ? "*" : ""))).toEqual(
    expected,
  ),
);

test("the picker contains the same valid emojis in each language", () => {
  const emojis = en.flat().map(([emoji]) => emoji);
  // `RGI_Emoji` also matches emojis made of several code points, which requires the `v` flag.
  // Comparing the failures with an empty list makes the message show them.
  expect(emojis.filter((emoji) => !/^\p{RGI_Emoji}$/v.test(emoji))).toEqual([]);
  for (const translated of [uk, ru]) expect(translated.flat().map(([emoji]) => emoji)).toEqual(emojis);
  // The set drops duplicates, so repeated emojis cannot help to reach the limit.
  expect(new Set(emojis).size).toBeGreaterThan(1500);
});
