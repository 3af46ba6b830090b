// Leave in the demo company: its types and policies, and the requests of the last year.
import type { Id } from "#common/api.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillDepartments } from "./departments.demo.ts";
import { accrueSome } from "./leave/accruals.ts";
import { createBalance } from "./leave/assign.ts";
import { changeBalance } from "./leave/changeBalance.ts";
import { demoPolicies, demoTypes, type DemoPolicy } from "./leave/demoPolicies.ts";
import { fillUsers, type Colleague } from "./users.demo.ts";

type PolicyName = keyof typeof demoPolicies;

export function fillLeavePolicies(demo: Demo): Record<PolicyName, Id> {
  const { store } = demo;
  const people = demo.resultOf(fillUsers);
  const types = demo.insertNamed(leavePolicyType, demoTypes);
  const entries = Object.entries<DemoPolicy>(demoPolicies).map(([name, { type, rules, approvers, ...policy }]) => {
    // Approvers are people, such as "@hr", or types of steps, such as "supervisor".
    const handles = approvers.filter((approver) => approver.startsWith("@"));
    const stepTypes = approvers.filter((approver) => !approver.startsWith("@"));
    const responsibleUsers = handles.flatMap((handle) => people.get(handle.slice(1)) ?? []).map(({ id }) => ({ userId: id }));
    const body = {
      ...policy,
      name,
      typeId: types[type],
      rules: rules.map(([rule, value = [], metric = null]) => ({ id: rule, name: rule, metric, value: [value].flat() })),
      responsibles: [
        ...stepTypes.map((stepType) => ({ type: stepType })),
        ...(responsibleUsers.length > 0 ? [{ type: "particular", responsibleUsers }] : []),
      ],
    };
    return [name, writeChange(store, leavePolicy, readChange(store, leavePolicy, body))];
  });
  return Object.fromEntries(entries) as Record<PolicyName, Id>;
}

function vacationPolicyOf({ job, index }: Colleague): PolicyName {
  if (job === "Research engineer") return "Vacation, research";
  return index % 11 === 6 ? "Vacation, part time" : "Vacation, full time";
}

function policiesOf(colleague: Colleague): PolicyName[] {
  const { job, index } = colleague;
  const policies: PolicyName[] = [vacationPolicyOf(colleague), "Sick leave"];
  if (index % 3 === 0 || index < 5) policies.push("Personal days");
  if (index % 7 === 3) policies.push("Unpaid leave");
  if (job.endsWith("manager")) policies.push("Time to learn, people who teach");
  else if (index % 5 === 1) policies.push("Time to learn");
  return policies;
}

/** An event on a day of the last year, such as a request. */
export type LeaveEvent = { day: string; apply: () => void };

/** Replays the last year day by day, so that every balance is the sum of its history. */
export function* replayLeave(demo: Demo, events: readonly LeaveEvent[] = []): Generator<void, void> {
  const { store } = demo;
  const policies = demo.resultOf(fillLeavePolicies);
  // heads of departments and supervisors approve requests
  demo.resultOf(fillDepartments);
  const hr = demo.resultOf(fillUsers).get("hr")?.id ?? null;
  const eventsByDay = Map.groupBy(events, ({ day }) => day);
  const firstDay = demo.day(-365);
  // Balances start on the first day, or on the hire date if it is later.
  const employeesByFirstDay = Map.groupBy(demo.resultOf(fillUsers).values(), ({ id }) => {
    const hireDate = store.first<{ hireDate: string | null }>("SELECT hireDate FROM user WHERE id = ?", id)?.hireDate;
    return hireDate && hireDate > firstDay ? hireDate : firstDay;
  });
  for (let daysAgo = 365; daysAgo >= 0; daysAgo -= 1) {
    const day = demo.day(-daysAgo);
    for (const colleague of employeesByFirstDay.get(day) ?? []) {
      yield;
      for (const name of policiesOf(colleague)) {
        const accrualId = createBalance(store, { userId: colleague.id, policyId: policies[name], by: hr, day });
        if (name === "Vacation, full time" && colleague.index % 9 === 4)
          changeBalance(store, {
            accrualId,
            action: "adjustment",
            change: 1.5,
            note: "Worked on a Saturday during the move",
            by: hr,
            day,
            changeDate: day,
          });
      }
    }
    while (accrueSome(store, day)) yield;
    for (const { apply } of eventsByDay.get(day) ?? []) apply();
    yield;
  }
}
