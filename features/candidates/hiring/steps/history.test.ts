import { expect, test } from "vitest";
import type { Stage } from "../../steps/steps.ts";
import { historyOn, type HistoryEntry } from "./history.ts";

const stage = { step: { id: "call" }, vacancyStep: { id: "baker's call" }, own: { id: "nina on call" } } as Stage;

/** Takes entries in chronological order; the service returns the newest first. */
const tell = (entries: object[]) =>
  historyOn(stage, entries.map((entry, index) => ({ id: String(index), payload: {}, ...entry }) as HistoryEntry).toReversed());
const turn = (status: string | undefined, note?: string, newValue = "nina on call") => ({
  field: "steps",
  newValue,
  payload: { status, note },
});
const answer = (automation_id: string, enable: boolean, targetType = "steps", targetId = "call") => ({
  field: "automations",
  payload: { automation_id, enable, targetType, targetId },
});

test("a step counts from when it was entered first, and as it ended last", () => {
  const entries = [turn("pending"), turn("reject"), turn("pending"), turn("success", "", "nina on trial"), turn("pending"), turn("reject")];
  const { turns } = tell(entries);
  expect(turns.map(({ status, first, others }) => [status, first.id, others.map(({ id }) => id)])).toEqual([
    ["pending", "0", ["4", "2"]],
    ["reject", "5", ["1"]],
  ]);
});

test.each([
  ["the last change of the note", [turn("pending"), turn(undefined, "Kind"), turn("success", "Kind")], "1"],
  ["no note that was cleared", [turn("pending", "Kind"), turn(undefined, "")], undefined],
  ["none where there never was one", [turn("pending"), turn("success")], undefined],
])("of notes it tells %s", (_, entries, expected) => expect(tell(entries).noted?.id).toBe(expected));

test("automations stand together by what was answered, the latest last; those of other steps do not count", () => {
  const { automations } = tell([
    answer("letter", true),
    answer("form", true, "vacancy_steps", "baker's call"),
    answer("letter", false),
    answer("letter", true),
    answer("letter", true, "steps", "trial"),
    answer("letter", true, "vacancy_steps", "call"),
  ]);
  expect(automations.map((group) => group.map(({ id }) => id))).toEqual([["1"], ["2"], ["0", "3"]]);
});
