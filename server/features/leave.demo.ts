// Leave in the demo company: its types and policies, and the requests of the last year.
import type { Id } from "#common/api.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillDepartments } from "./departments.demo.ts";
import { accrueSome } from "./leave/accruals.ts";
import { assign } from "./leave/assign.ts";
import { book } from "./leave/booking.ts";
import { demoPolicies, demoTypes, type DemoPolicy } from "./leave/demoPolicies.ts";
import { fillUsers, type Colleague } from "./users.demo.ts";

type PolicyName = keyof typeof demoPolicies;

export function fillLeavePolicies(demo: Demo): Record<PolicyName, Id> {
  const { store } = demo;
  const people = demo.of(fillUsers);
  const types = demo.named(leavePolicyType, demoTypes);
  const made = Object.entries<DemoPolicy>(demoPolicies).map(([name, { type, rules, approvers, ...policy }]) => {
    const named = approvers.filter((approver) => approver.startsWith("@"));
    const particular = named.flatMap((approver) => people.get(approver.slice(1)) ?? []).map(({ id }) => ({ userId: id }));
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
  return Object.fromEntries(made) as Record<PolicyName, Id>;
}

const policiesOf = ({ job, place }: Colleague): PolicyName[] => {
  const vacation = job === "Research engineer" ? "research" : place % 11 === 6 ? "part time" : "full time";
  return [
    `Vacation, ${vacation}`,
    "Sick leave",
    ...(place % 3 === 0 || place < 5 ? (["Personal days"] as const) : []),
    ...(place % 7 === 3 ? (["Unpaid leave"] as const) : []),
    ...(job.endsWith("manager") ? (["Time to learn, people who teach"] as const) : place % 5 === 1 ? (["Time to learn"] as const) : []),
  ];
};

/** An event on a day of the last year, such as a request. */
export type LeaveEvent = { day: string; happen: () => void };

/** Replays the last year day by day, so that every balance is the sum of its history. */
export function* playLeave(demo: Demo, events: readonly LeaveEvent[] = []): Generator<void, void> {
  const { store } = demo;
  const policies = demo.of(fillLeavePolicies);
  demo.of(fillDepartments);
  const hr = demo.of(fillUsers).get("hr")?.id ?? null;
  const byDay = Map.groupBy(events, ({ day }) => day);
  const begins = Map.groupBy(demo.of(fillUsers).values(), ({ id }) => {
    const hired = store.first<{ hireDate: string | null }>("SELECT hireDate FROM user WHERE id = ?", id)?.hireDate ?? "";
    return hired > demo.day(-365) ? hired : demo.day(-365);
  });
  for (let ago = 365; ago >= 0; ago -= 1) {
    const day = demo.day(-ago);
    for (const colleague of begins.get(day) ?? []) {
      yield;
      for (const name of policiesOf(colleague)) {
        const accrualId = assign(store, { userId: colleague.id, policyId: policies[name], by: hr, day });
        if (name === "Vacation, full time" && colleague.place % 9 === 4)
          book(store, {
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
    for (const { happen } of byDay.get(day) ?? []) happen();
    yield;
  }
}
