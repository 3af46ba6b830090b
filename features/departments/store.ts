/*
 * Declares the departments section and types its entries with the head user and parent joined in.
 * Entries name relations in camelCase, the list request in snake_case.
 */
import { department } from "#common/records/department.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

export type DepartmentEntry = RecordWith<"department", "headUser" | "parent">;

export const departments = declareSection({
  key: "departments",
  record: department,
  relations: ["headUser", "parent"],
  requestRelations: { list: ["users.count", "vacancies.count", "head_user", "parent"] },
  skipsListReload: true,
});
