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
    const handles = approvers.filter((approver) => approver.startsWith("@"));
    const particular = handles.flatMap((approver) => people.get(approver.slice(1)) ?? []).map(({ id }) => ({ userId: id }));
    const steps = approvers.filter((approver) => !approver.startsWith("@")).map((kind) => ({ type: kind }));
    const body = {
      ...policy,
      name,
      typeId: types[type],
      rules: rules.map(([rule, value = [], metric = null]) => ({ id: rule, name: rule, metric, value: [value].flat() })),
      responsibles: [...steps, ...(particular.length > 0 ? [{ type: "particular", responsibleUsers: particular }] : [])],
    };
    return [name, writeChange(store, leavePolicy, readChange(store, leavePolicy, body))];
  });
  return Object.fromEntries(entries) as Record<PolicyName, Id>;
}

const policiesOf = ({ job, index }: Colleague): PolicyName[] => {
  const vacation = job === "Research engineer" ? "research" : index % 11 === 6 ? "part time" : "full time";
  return [
    `Vacation, ${vacation}`,
    "Sick leave",
    ...(index % 3 === 0 || index < 5 ? (["Personal days"] as const) : []),
    ...(index % 7 === 3 ? (["Unpaid leave"] as const) : []),
    ...(job.endsWith("manager") ? (["Time to learn, people who teach"] as const) : index % 5 === 1 ? (["Time to learn"] as const) : []),
  ];
};

/** An event on a day of the last year, such as a request. */
export type LeaveEvent = { day: string; apply: () => void };

/** Replays the last year day by day, so that every balance is the sum of its history. */
export function* replayLeave(demo: Demo, events: readonly LeaveEvent[] = []): Generator<void, void> {
  const { store } = demo;
  const policies = demo.resultOf(fillLeavePolicies);
  demo.resultOf(fillDepartments);
  const hr = demo.resultOf(fillUsers).get("hr")?.id ?? null;
  const byDay = Map.groupBy(events, ({ day }) => day);
  const startersByDay = Map.groupBy(demo.resultOf(fillUsers).values(), ({ id }) => {
    const hired = store.first<{ hireDate: string | null }>("SELECT hireDate FROM user WHERE id = ?", id)?.hireDate ?? "";
    return hired > demo.day(-365) ? hired : demo.day(-365);
  });
  for (let daysAgo = 365; daysAgo >= 0; daysAgo -= 1) {
    const day = demo.day(-daysAgo);
    for (const colleague of startersByDay.get(day) ?? []) {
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
    for (const { apply } of byDay.get(day) ?? []) apply();
    yield;
  }
}
