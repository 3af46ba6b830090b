/*
 * Checks which hirings need an ending and how the user's answers end up in the request for the
 * candidate. The hirings pass through the same chain as in the app: `openHirings` selects them,
 * `toStepChanges` pairs them with the answers, and `hiringsToSend` merges the changes into the
 * candidate's full list.
 */
import { expect, test } from "vitest";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import { updateCapabilities } from "#core/requests/capabilities.ts";
import type { HiringEntry } from "../../store.ts";
import { hiringsToSend, openHirings, toStepChanges, type Ending } from "./endings.ts";

const stage = (id: string, type: StepType = "process") => ({ step: { id, type } });
/**
 * Only `baker` has a final step, so a `clerk` hiring can never be given an ending.
 */
const pipelines = { baker: [stage("call"), stage("trial"), stage("hired", "successful")], clerk: [stage("call")] };

/** Creates a hiring for the vacancy with one of the pipelines. */
const hiring = (id: keyof typeof pipelines, step = "call", status: HiringStepStatus = "pending", overrides: object = {}) => {
  const vacancySteps = pipelines[id].map((entry, ordering) => ({ ...entry, ordering }));
  const linkedSteps = [{ status, current: true, step: { id: step, type: "process" } }];
  return {
    id,
    vacancyId: `${id} wanted`,
    vacancy: { id: `${id} wanted`, vacancySteps },
    linkedSteps,
    ...overrides,
  } as unknown as HiringEntry;
};

// What counts is `closedStatus`, not `status`: an archived hiring without it is still open.
// Without a vacancy no final steps can be found, so nothing can be asked.
test.each<[string, boolean, HiringEntry]>([
  ["on a pending step", true, hiring("baker")],
  ["archived but not closed", true, hiring("baker", "trial", "reject", { status: "archived" })],
  ["finished", false, hiring("baker", "hired", "pending", { closedStatus: "successful" })],
  ["for a vacancy without a final step", false, hiring("clerk")],
  ["for a deleted vacancy", false, hiring("baker", "call", "pending", { vacancy: null })],
])("a hiring %s needs an ending: %s", (_, isOpen, entry) => {
  expect(openHirings({ linkedVacancies: [entry] })).toHaveLength(isOpen ? 1 : 0);
});

/**
 * The final step is entered as pending, whatever the result of the step before it.
 */
const hired = { stepId: "hired", status: "pending", ordering: 0 };

// The current step's result comes before the final step. An empty `stepId` or `status` means that
// this part was not answered.
test.each<[string, Ending, object[] | undefined]>([
  ["the final step and the current step's result", { stepId: "hired", status: "success" }, [{ stepId: "call", status: "success" }, hired]],
  ["only the current step's result", { stepId: "", status: "reject" }, [{ stepId: "call", status: "reject" }]],
  ["only the final step", { stepId: "hired", status: "" }, [hired]],
  ["nothing", { stepId: "", status: "" }, undefined],
])("if the user selects %s, this is sent for the hiring, with its previous state", (_, ending, steps) => {
  updateCapabilities({ core: { capabilities: ["versions"] } });
  const hirings = [hiring("baker", "call", "pending", { status: "active" }), hiring("clerk")];
  // Answers are matched by position, so they must follow the filtered list. `clerk` is filtered
  // out, which leaves one hiring for the one answer.
  const changes = toStepChanges(openHirings({ linkedVacancies: hirings }), [ending]);
  const from = { status: "active", stepId: "call", stepStatus: "pending" };
  // Without any step changes the previous state is omitted too, leaving just the ids.
  const answered = { id: "baker", vacancyId: "baker wanted", ...(steps && { from, steps }) };
  expect(hiringsToSend({ linkedVacancies: hirings }, changes)).toEqual(steps ? [answered] : []);
  // A status applies to all hirings of the candidate, so `clerk` is now included although it was
  // never asked about.
  expect(hiringsToSend({ linkedVacancies: hirings }, changes, "archived")).toEqual([
    { ...answered, status: "archived" },
    { id: "clerk", vacancyId: "clerk wanted", status: "archived" },
  ]);
});
