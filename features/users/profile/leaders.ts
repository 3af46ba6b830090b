import { isPresent } from "#common/records/user.ts";
import type { Colleague, Employee } from "#core/records/employee.ts";

/** Somebody who leads an employee, as what, and by which name that is known. */
export type Leader = { as: "immediate" | "department" | "groupHead"; user: Colleague; of?: string };

type Known = { as: Leader["as"]; user?: Colleague | null; of?: string };

/** Whoever leads an employee, the nearest first. */
export function leadersOf({ id, supervisorUser, department, groups }: Employee): Leader[] {
  const ofGroups = (groups ?? []).flatMap(({ name, heads = [] }) => heads.map(({ user }): Known => ({ as: "groupHead", user, of: name })));
  const all: Known[] = [
    { as: "immediate", user: supervisorUser as Colleague | null },
    { as: "department", user: department?.headUser, of: department?.name },
    ...ofGroups,
  ];
  return all.filter((leader): leader is Leader => !!leader.user && leader.user.id !== id);
}

/** So many heads of groups stand on somebody's page. */
const mostHeads = 3;

/** Those who lead an employee now, the most important ones. */
export function shownLeaders(item: Employee): Leader[] {
  const leaders = leadersOf(item).filter(isLeading);
  const heads = leaders.filter(({ as }) => as === "groupHead");
  return [...leaders.filter((leader) => !heads.includes(leader)), ...heads.slice(0, mostHeads)];
}

/** Who left the company or may not work leads nobody for now. */
export const isLeading = ({ user: { status } }: Leader) => isPresent(status);
