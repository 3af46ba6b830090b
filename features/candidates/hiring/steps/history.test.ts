/*
 * Checks how `stepHistory` sorts the entries of one step into status changes, automation groups
 * and the latest note. The helpers build minimal entries in chronological order, and the
 * expectations refer to them by their position there.
 */
import { expect, test } from "vitest";
import type { Stage } from "../../steps/steps.ts";
import { stepHistory, type HistoryEntry } from "./history.ts";

/**
 * The three ids differ, so a comparison with the wrong one fails a test.
 */
const stage = { step: { id: "call" }, vacancyStep: { id: "baker's call" }, hiringStep: { id: "nina on call" } } as Stage;

/** Takes entries in chronological order; the service returns the newest first. */
const historyOf = (entries: object[]) =>
  stepHistory(stage, entries.map((entry, index) => ({ id: String(index), payload: {}, ...entry }) as HistoryEntry).toReversed());
const stepChange = (status: string | undefined, note?: string, newValue = "nina on call") => ({
  field: "steps",
  newValue,
  payload: { status, note },
});
const decision = (automation_id: string, enable: boolean, targetType = "steps", targetId = "call") => ({
  field: "automations",
  payload: { automation_id, enable, targetType, targetId },
});

// Entry 3 belongs to another step and is ignored. Pending matches 4, 2 and 0, newest first: the
// start is 0, and 4 and 2 remain. For the rejection the newest, 5, leads.
test("a step that was entered several times shows its first start and its last result", () => {
  const entries = [
    stepChange("pending"),
    stepChange("reject"),
    stepChange("pending"),
    stepChange("success", "", "nina on trial"),
    stepChange("pending"),
    stepChange("reject"),
  ];
  const { statusChanges } = historyOf(entries);
  expect(statusChanges.map(({ status, first, others }) => [status, first.id, others.map(({ id }) => id)])).toEqual([
    ["pending", "0", ["4", "2"]],
    ["reject", "5", ["1"]],
  ]);
});

// In the first case entry 2 only repeats "Kind", so the change is entry 1. In the second, the
// latest change emptied the note, so nothing is returned, not even the earlier text.
test.each([
  ["the last change of the note", [stepChange("pending"), stepChange(undefined, "Kind"), stepChange("success", "Kind")], "1"],
  ["no deleted note", [stepChange("pending", "Kind"), stepChange(undefined, "")], undefined],
  ["no note if there never was one", [stepChange("pending"), stepChange("success")], undefined],
])("the history of a step contains %s", (_, entries, expected) => expect(historyOf(entries).noteChange?.id).toBe(expected));

// Entry 3 repeats the decision of entry 0 and moves that group to the end. Entry 4 targets another
// step. Entry 5 is left out because a target of type `vacancy_steps` is compared with the id of
// the vacancy step, not with "call".
test("automations of the step are grouped by decision, and the group with the latest entry comes last", () => {
  const { automations } = historyOf([
    decision("mail", true),
    decision("form", true, "vacancy_steps", "baker's call"),
    decision("mail", false),
    decision("mail", true),
    decision("mail", true, "steps", "trial"),
    decision("mail", true, "vacancy_steps", "call"),
  ]);
  expect(automations.map((group) => group.map(({ id }) => id))).toEqual([["1"], ["2"], ["0", "3"]]);
});
