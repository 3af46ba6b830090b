import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { PersonResultsBox } from "./PersonResultsBox.tsx";

/** Creates results, newest first. Day 0 has no name, as if its survey was deleted. */
const results = (...days: number[]) => days.map((day) => ({ id: `${day}`, createdAt: `2027-01-0${day}`, name: day && `Day ${day}` }));

test.each([
  ["the first five, the oldest of them first", results(7, 6, 5, 4, 3, 2, 1), {}, "Day 3 Day 4 Day 5 Day 6 Day 7 All"],
  ["all, where nothing more is to be shown", results(7, 6, 5, 4, 3, 2, 1), { fullList: true }, "Day 1 Day 2 Day 3 Day 4 Day 5 Day 6 Day 7"],
  ["one, which needs no way to others", results(2, 0), {}, "Day 2"],
  ["nothing, and no card either", results(0), {}, ""],
])("a person's box shows %s", (_, list, options, shown) => {
  const html = renderToStaticMarkup(
    <PersonResultsBox {...options} title="" results={list} rowOf={({ name }) => ({ text: name })} showAll="All" />,
  );
  expect(html.match(/Day \d|All/g)?.join(" ") ?? html).toBe(shown);
});
