import { expect, test } from "vitest";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { HiringEntry } from "../../store.ts";
import { hiringsToSend, openHirings, toStepChanges, type Ending } from "./endings.ts";

const stage = (id: string, type: StepType = "process") => ({ step: { id, type } });
const ways = { baker: [stage("call"), stage("trial"), stage("hired", "successful")], clerk: [stage("call")] };

/** A candidate on a step of one of these vacancies. */
const hiring = (id: keyof typeof ways, step = "call", status: HiringStepStatus = "pending", more: object = {}) => {
  const vacancySteps = ways[id].map((entry, ordering) => ({ ...entry, ordering }));
  const linkedSteps = [{ status, current: true, step: { id: step, type: "process" } }];
  return { id, vacancy: { id: `${id} wanted`, vacancySteps }, linkedSteps, ...more } as unknown as HiringEntry;
};

test.each<[string, HiringEntry, boolean]>([
  ["somebody is on the way", hiring("baker"), true],
  ["it was put away without a word", hiring("baker", "trial", "reject", { status: "archived" }), true],
  ["it has come to an end", hiring("baker", "hired", "pending", { closedStatus: "successful" }), false],
  ["the vacancy has no end", hiring("clerk"), false],
  ["the vacancy is gone", hiring("baker", "call", "pending", { vacancy: null }), false],
])("when %s the hiring is open: %#", (_, entry, isOpen) => {
  expect(openHirings({ linkedVacancies: [entry] })).toHaveLength(isOpen ? 1 : 0);
});

test.each<[string, Ending, object[] | undefined]>([
  [
    "both",
    { stepId: "hired", status: "success" },
    [
      { stepId: "hired", status: "pending" },
      { stepId: "call", status: "success" },
    ],
  ],
  ["only how the step went", { stepId: "", status: "reject" }, [{ stepId: "call", status: "reject" }]],
  ["only the end", { stepId: "hired", status: "" }, [{ stepId: "hired", status: "pending" }]],
  ["nothing", { stepId: "", status: "" }, undefined],
])("of a hiring is sent %s that was said, with where it stood, and nothing of others", (_, ending, steps) => {
  const hirings = [hiring("baker", "call", "pending", { status: "active" }), hiring("clerk")];
  const changes = toStepChanges(openHirings({ linkedVacancies: hirings }), [ending]);
  const from = { status: "active", stepId: "call", stepStatus: "pending" };
  expect(hiringsToSend(hirings, changes, "archived")).toEqual(steps ? [{ id: "baker", from, status: "archived", steps }] : []);
});
