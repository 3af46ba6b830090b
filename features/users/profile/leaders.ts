import type { Colleague, Employee } from "#core/records/employee.ts";

/** Somebody who leads an employee, as what, and by which name that is known. */
export type Leader = { as: "immediate" | "department" | "groupHead"; user: Colleague; of?: string };

/** Whoever leads an employee, the nearest first. A feature that brings leaders of another kind adds them here. */
export function leadersOf({ id, supervisorUser, department }: Employee): Leader[] {
  const all: { as: Leader["as"]; user?: Colleague | null; of?: string }[] = [
    { as: "immediate", user: supervisorUser as Colleague | null },
    { as: "department", user: department?.headUser, of: department?.name },
  ];
  return all.filter((leader): leader is Leader => !!leader.user && leader.user.id !== id);
}

/** Who left the company or may not work leads nobody for now. */
export const isLeading = ({ user: { status } }: Leader) => status === "active" || status === "invited";
