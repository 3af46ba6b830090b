/*
 * Checks with two tables of cases what a drop asks the user and which step changes it then sends.
 * Each row passes a source step, a target step and the expected value to a pure function; the
 * second table also passes the user's answer. The target builder and the expected entries share
 * the ordering 3, so they must change together.
 */
import { expect, it } from "vitest";
import { changesOf, questionOf, type SourceStep, type TargetStep } from "./moves.ts";

/**
 * The type defaults to "process", so only rows about final steps name one. The status "reject" on
 * a process step is not the same as a final step of type "rejected".
 */
const at = (stepId: string, status: SourceStep["status"], type: SourceStep["type"] = "process"): SourceStep => ({ stepId, status, type });
const to = (stepId: string, type: TargetStep["type"] = "process"): TargetStep => ({ stepId, type, ordering: 3 });
const entered = (stepId: string) => ({ stepId, status: "pending", ordering: 3 });

it.each([
  ["how the previous step ended, if the card was in progress", at("call", "pending"), to("task"), "status"],
  ["how the hiring ended, if the card moves to a final step", at("call", "pending"), to("hired", "successful"), "ending"],
  ["nothing if the card stays on its step", at("call", "pending"), to("call"), undefined],
  ["nothing if the previous step had already ended", at("call", "reject"), to("hired", "successful"), undefined],
  ["nothing if the card moves back from a final step", at("lost", "pending", "rejected"), to("call"), undefined],
  ["nothing between two final steps", at("lost", "pending", "rejected"), to("hired", "successful"), undefined],
])("a drop asks %s", (_, source, target, question) => expect(questionOf(source, target)).toBe(question));

// Without an answer, a pending source is sent as "unset" and "reject" is sent unchanged. `toEqual`
// also compares the order: the step left comes before the step entered.
it.each([
  [
    "the status that the user selected for the previous step",
    at("call", "pending"),
    to("task"),
    "success",
    [{ stepId: "call", status: "success" }, entered("task")],
  ],
  [
    'the status "unset", if the user resets the previous step',
    at("call", "pending"),
    to("task"),
    "unset",
    [{ stepId: "call", status: "unset" }, entered("task")],
  ],
  [
    "the old status of the previous step, if nothing was asked",
    at("call", "reject"),
    to("task"),
    undefined,
    [{ stepId: "call", status: "reject" }, entered("task")],
  ],
  [
    'the status "unset" for a final step',
    at("lost", "pending", "rejected"),
    to("call"),
    undefined,
    [{ stepId: "lost", status: "unset" }, entered("call")],
  ],
  ["only the new position on the same step", at("call", "pending"), to("call"), undefined, [{ stepId: "call", ordering: 3 }]],
] as const)("a move sends %s", (_, source, target, answer, changes) => expect(changesOf(source, target, answer)).toEqual(changes));
