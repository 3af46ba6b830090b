import { expect, test } from "vitest";
import { currentStepOf, stepsOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { endingsOf, finishEntries } from "./finish.ts";
import { entriesOf, movesOn, otherPendingSteps, type Move } from "./moves.ts";

const types = { apply: "process", call: "process", hired: "successful", rejected: "rejected", pool: "process" } as const;
const stepOf = (id: string) => ({ id, name: id, type: types[id as keyof typeof types] });

/** Creates a hiring from "CALL pending, apply success": the current step is in capitals. The vacancy has all steps except the pool. */
function hiring(stands: string, way = "apply call hired rejected") {
  const linkedSteps = stands.split(", ").flatMap((stand) => {
    const [name = "", status, note] = stand.split(" ");
    return status ? [{ step: stepOf(name.toLowerCase()), status, note, current: name === name.toUpperCase() }] : [];
  });
  const vacancySteps = way.split(" ").map((id, ordering) => ({ id: `of ${id}`, ordering, step: stepOf(id) }));
  return { id: "baker", vacancy: { vacancySteps }, linkedSteps } as unknown as HiringEntry;
}
const stageOf = (of: HiringEntry, name: string) => stepsOf(of).find(({ step }) => step.id === name)!;
const written = (entries: { stepId: string; status?: string }[]) => entries.map(({ stepId, status }) => `${stepId} ${status}`).join(", ");

test.each([
  ["a hiring without steps", "", "call", "accept activate reject"],
  ["the only one begun cannot be left for nothing", "APPLY pending", "apply", "accept reject comment"],
  ["a noted one has its comment", "APPLY pending kind", "apply", "accept reject"],
  ["with one behind it can", "CALL pending, apply success", "call", "accept reset reject comment"],
  ["what went well or badly is taken back", "CALL reject, apply success", "call", "undo comment"],
  ["the next one", "APPLY success", "call", "accept activate reject"],
  ["an end", "APPLY success", "hired", "finish"],
  ["the end that was reached", "HIRED pending, apply success", "hired", "undo comment"],
  ["an end without a way there is changed for another", "HIRED pending", "hired", "changeEnd comment"],
  ["a step that the vacancy does not have", "POOL pending, apply success", "pool", "accept reset reject comment"],
])("%s offers its moves: %s, %s", (_, stands, name, expected) => {
  const of = hiring(stands);
  expect(otherPendingSteps(of, stageOf(of, name))).toBeUndefined();
  expect(movesOn(of, stageOf(of, name)).join(" ")).toBe(expected);
});

test("whoever stands on a step has to be done with it first; a lone end is none", () => {
  const of = hiring("CALL pending, apply success");
  expect(["apply", "call", "hired"].map((name) => otherPendingSteps(of, stageOf(of, name))?.name)).toEqual(["call", undefined, "call"]);
  const alone = hiring("", "hired");
  expect(movesOn(alone, stageOf(alone, "hired"))).toEqual([]);
});

test.each<[string, string, Exclude<Move, "reject" | "finish" | "changeEnd" | "comment">, string, string]>([
  ["accepted", "APPLY pending", "accept", "apply", "apply success"],
  ["entered", "APPLY success", "activate", "call", "call pending"],
  ["left", "CALL pending, apply success", "reset", "call", "call unset"],
  ["taken back", "CALL success, apply success", "undo", "call", "call unset"],
  ["begun again where there is nothing else", "APPLY reject", "undo", "apply", "apply pending"],
  ["an end that leads back", "HIRED pending, apply success, call success", "undo", "hired", "hired unset"],
  ["an end from which all begins anew", "HIRED pending, apply unset", "undo", "hired", "hired unset, apply pending"],
])("a step is %s: %s", (_, stands, move, name, expected) => {
  const of = hiring(stands);
  const entries = entriesOf(move, of, stageOf(of, name));
  expect(written(entries)).toBe(expected);
  expect(entries.some((entry) => "note" in entry)).toBe(false);
});

test.each([
  ["APPLY pending", "success reject"],
  ["CALL pending, apply success", "success reject unset"],
  ["CALL success, apply success", ""],
])("before a hiring ends, the step under way does: %s", (stands, endings) => {
  const of = hiring(stands);
  expect(endingsOf(of, currentStepOf(of)).join(" ")).toBe(endings);
});

test("an end is sent with how the last step went, and with a note only if there is one", () => {
  const current = currentStepOf(hiring("CALL pending"));
  expect(finishEntries({ stepId: "hired", status: "success", note: "Great" }, current)).toEqual([
    { stepId: "hired", status: "pending", note: "Great" },
    { stepId: "call", status: "success" },
  ]);
  expect(finishEntries({ stepId: "hired", status: "", note: " " }, current)).toEqual([{ stepId: "hired", status: "pending" }]);
});
