import { isCurrentEmployee } from "#common/records/user.ts";
import type { Colleague, Employee } from "#core/records/employee.ts";

/** A leader of an employee. `unitName` is the name of the department or group. */
export type Leader = { relation: "immediate" | "department" | "groupHead"; user: Colleague; unitName?: string };

type PossibleLeader = { relation: Leader["relation"]; user?: Colleague | null; unitName?: string };

/** Returns the leaders of an employee, starting with the immediate supervisor. */
export function leadersOf({ id, supervisorUser, department, groups }: Employee): Leader[] {
  const ofGroups = (groups ?? []).flatMap(({ name, members }) =>
    (members ?? [])
      .filter(({ type }) => type === "head")
      .map(({ user }): PossibleLeader => ({ relation: "groupHead", user, unitName: name })),
  );
  const all: PossibleLeader[] = [
    { relation: "immediate", user: supervisorUser as Colleague | null },
    { relation: "department", user: department?.headUser, unitName: department?.name },
    ...ofGroups,
  ];
  return all.filter((leader): leader is Leader => !!leader.user && leader.user.id !== id);
}

/** Maximum number of group heads on an employee's page. */
const maxGroupHeads = 3;

/** Returns the current leaders to show on an employee's page. */
export function shownLeaders(item: Employee): Leader[] {
  const leaders = leadersOf(item).filter(isLeading);
  const groupHeads = leaders.filter(({ relation }) => relation === "groupHead");
  return [...leaders.filter((leader) => !groupHeads.includes(leader)), ...groupHeads.slice(0, maxGroupHeads)];
}

/** Checks whether a leader is currently active. Dismissed and blocked employees are not. */
export const isLeading = ({ user: { status } }: Leader) => isCurrentEmployee(status);
