/*
 * Renders the box to static markup and compares the day names and the button caption in the order
 * they appear.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { PersonResultsBox } from "./PersonResultsBox.tsx";

/** Creates results, newest first. Day 0 has no name, as if its survey was deleted. */
const results = (...days: number[]) => days.map((day) => ({ id: `${day}`, createdAt: `2027-01-0${day}`, name: day && `Day ${day}` }));

// In the first case, days 7 to 3 are kept and then reversed. In the third, day 0 is dropped for
// its empty name, and the one remaining row is too few for the button.
test.each([
  ["the latest five, oldest first", results(7, 6, 5, 4, 3, 2, 1), {}, "Day 3 Day 4 Day 5 Day 6 Day 7 All"],
  ["all results of the full list", results(7, 6, 5, 4, 3, 2, 1), { fullList: true }, "Day 1 Day 2 Day 3 Day 4 Day 5 Day 6 Day 7"],
  ["a single result without the button", results(2, 0), {}, "Day 2"],
  ["nothing if no result has a name", results(0), {}, ""],
])("a person's box shows %s", (_, list, options, expected) => {
  const html = renderToStaticMarkup(
    <PersonResultsBox {...options} title="" results={list} rowOf={({ name }) => ({ text: name })} showAllCaption="All" />,
  );
  // Without a match, the markup itself is compared, so the last case passes only if nothing at all
  // is rendered.
  expect(html.match(/Day \d|All/g)?.join(" ") ?? html).toBe(expected);
});
