/*
 * Gives profile boxes common props: the employee and an optional request status.
 */
import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type UserBoxProps = { item: Employee; status?: RequestStatus };
