/*
 * Checks that levels survive the way from record to form rows and back to the request.
 */
import { expect, test } from "vitest";
import type { SkillRange } from "#common/records/skill.ts";
import { toBody, toRows } from "./rules.ts";
import type { SkillWithRanges } from "./store.ts";

const level = (id: string, ordering: number) => ({ id, range: id.toUpperCase(), color: "sky", ordering }) as SkillRange;
/**
 * The levels are deliberately unsorted (1, 5, 3), so returning them in stored order would fail the
 * test.
 */
const skill = { id: "sql", name: "SQL", ranges: [level("low", 1), level("top", 5), level("mid", 3)] } as SkillWithRanges;

test("levels are edited from highest to lowest, and renumbered after they were dragged", () => {
  const rows = toRows(skill, { isCopy: false });
  expect(rows.map(({ id }) => id)).toEqual(["top", "mid", "low"]);
  // The last row moves to the top. With three rows the new numbers are 3, 2 and 1, whatever the
  // old ones were.
  const dragged = [rows[2]!, rows[0]!, rows[1]!];
  expect(toBody({ note: "", ranges: dragged })).toEqual({
    note: "",
    ranges: [
      { id: "low", range: "LOW", color: "sky", ordering: 3 },
      { id: "top", range: "TOP", color: "sky", ordering: 2 },
      { id: "mid", range: "MID", color: "sky", ordering: 1 },
    ],
  });
});

test("levels of a copy have no ids", () => expect(toRows(skill, { isCopy: true })[0]).toEqual({ range: "TOP", color: "sky" }));
