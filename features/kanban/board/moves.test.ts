import { expect, it } from "vitest";
import { changesOf, questionOf, type SourceStep, type TargetStep } from "./moves.ts";

const at = (stepId: string, status: SourceStep["status"], type: SourceStep["type"] = "process"): SourceStep => ({ stepId, status, type });
const to = (stepId: string, type: TargetStep["type"] = "process"): TargetStep => ({ stepId, type, ordering: 3 });
const entered = (stepId: string) => ({ stepId, status: "pending", ordering: 3 });

it.each([
  ["under way to the next stage", at("call", "pending"), to("task"), "status"],
  ["under way to an end", at("call", "pending"), to("hired", "successful"), "ending"],
  ["under way within its stage", at("call", "pending"), to("call"), undefined],
  ["rejected on a stage", at("call", "reject"), to("hired", "successful"), undefined],
  ["back from an end", at("lost", "pending", "rejected"), to("call"), undefined],
  ["from one end to another", at("lost", "pending", "rejected"), to("hired", "successful"), undefined],
])("requires the right question for a card %s", (_, source, target, question) => expect(questionOf(source, target)).toBe(question));

it.each([
  ["with the selected status", at("call", "pending"), to("task"), "success", [{ stepId: "call", status: "success" }, entered("task")]],
  ["reset", at("call", "pending"), to("task"), "unset", [{ stepId: "call", status: "unset" }, entered("task")]],
  ["with its current status", at("call", "reject"), to("task"), undefined, [{ stepId: "call", status: "reject" }, entered("task")]],
  ["not reached", at("lost", "pending", "rejected"), to("call"), undefined, [{ stepId: "lost", status: "unset" }, entered("call")]],
  ["alone", at("call", "pending"), to("call"), undefined, [{ stepId: "call", ordering: 3 }]],
] as const)("the step that is left is sent %s", (_, source, target, answer, changes) =>
  expect(changesOf(source, target, answer)).toEqual(changes),
);
