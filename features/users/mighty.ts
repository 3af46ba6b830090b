import type { Employee } from "#core/records/employee.ts";

/** Whoever may do everything: only their equals set their password and change their address. */
export const isMighty = ({ role }: Pick<Employee, "role">) => !!role?.permissions.some((key) => key === "all" || key === "owner");
