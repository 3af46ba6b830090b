/*
 * Checks who counts as a leader of an employee and when the probation period applies. Both tests
 * are tables whose first column completes the test's title. The leaders pass through `leadersOf`
 * and `isLeading` in turn, so the expected lists describe the combination.
 */
import { expect, test } from "vitest";
import { isOnProbation } from "#common/probation.ts";
import type { Employee } from "#core/records/employee.ts";
import { isLeading, leadersOf } from "./leaders.ts";

/**
 * The id doubles as the name, which keeps the expected values short.
 */
const person = (id: string, status = "active") => ({ id, name: id, status });

// Expected entries read "relation id" in the order of the result. Ann heads two groups and
// therefore appears twice: `leadersOf` does not remove duplicates.
test.each([
  ["none", {}, []],
  [
    "a supervisor who also heads the department",
    { supervisorUser: person("ann"), headUser: person("ann") },
    ["immediate ann", "department ann"],
  ],
  ["not the employee themselves", { supervisorUser: person("me"), headUser: person("me") }, []],
  [
    "the heads of their groups",
    {
      groups: ["Runners", "Readers"].map((name) => ({
        name,
        members: [
          { type: "head", user: person("ann") },
          { type: "head", user: person("me") },
          { type: "member", user: person("bo") },
        ],
      })),
    },
    ["groupHead ann", "groupHead ann"],
  ],
  [
    "an invited person, but not a blocked one",
    { supervisorUser: person("ann", "blocked"), headUser: person("bo", "invited") },
    ["department bo"],
  ],
])(
  "leaders of an employee: %s",
  (_, { supervisorUser, headUser, groups }: { supervisorUser?: object; headUser?: object; groups?: object[] }, expected) => {
    // The employee is "me", the id that must not turn up among the leaders. The cast is needed
    // because just the fields used by `leadersOf` are filled in.
    const employee = { ...person("me"), supervisorUser, groups, department: { name: "Design", headUser } } as unknown as Employee;
    expect(
      leadersOf(employee)
        .filter(isLeading)
        .map(({ relation, user }) => `${relation} ${user.id}`),
    ).toEqual(expected);
  },
);

// The expected value comes second because the title's two `%s` take the first two columns.
test.each([
  ["lasts until today", true, "2026-03-05", "2026-01-01"],
  ["lasted until yesterday", false, "2026-03-04", "2026-01-01"],
  ["ends before the hiring", false, "2026-03-20", "2026-04-01"],
  ["has an end but no hire date", true, "2026-03-20", null],
])("an employee whose probation %s is on probation: %s", (_, expected, testPeriod, hireDate) => {
  // The current day is passed in, so the result does not depend on the clock.
  expect(isOnProbation({ testPeriod, hireDate }, "2026-03-05")).toBe(expected);
});
