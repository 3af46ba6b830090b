import { isCurrentEmployee } from "#common/records/user.ts";
import type { Colleague, Employee } from "#core/records/employee.ts";

/** A leader of an employee. `of` is the name of the department or group. */
export type Leader = { as: "immediate" | "department" | "groupHead"; user: Colleague; of?: string };

type PossibleLeader = { as: Leader["as"]; user?: Colleague | null; of?: string };

/** Returns the leaders of an employee, starting with the immediate supervisor. */
export function leadersOf({ id, supervisorUser, department, groups }: Employee): Leader[] {
  const ofGroups = (groups ?? []).flatMap(({ name, heads = [] }) =>
    heads.map(({ user }): PossibleLeader => ({ as: "groupHead", user, of: name })),
  );
  const all: PossibleLeader[] = [
    { as: "immediate", user: supervisorUser as Colleague | null },
    { as: "department", user: department?.headUser, of: department?.name },
    ...ofGroups,
  ];
  return all.filter((leader): leader is Leader => !!leader.user && leader.user.id !== id);
}

/** Maximum number of group heads on an employee's page. */
const maxHeads = 3;

/** Returns the current leaders to show on an employee's page. */
export function shownLeaders(item: Employee): Leader[] {
  const leaders = leadersOf(item).filter(isLeading);
  const heads = leaders.filter(({ as }) => as === "groupHead");
  return [...leaders.filter((leader) => !heads.includes(leader)), ...heads.slice(0, maxHeads)];
}

/** Checks whether a leader is currently active. Dismissed and blocked employees are not. */
export const isLeading = ({ user: { status } }: Leader) => isCurrentEmployee(status);
