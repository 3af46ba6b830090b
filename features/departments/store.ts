import { department, type Department } from "#common/records/department.ts";
import type { Colleague } from "#core/records/employee.ts";
import type { Joined } from "#core/records/join.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export type DepartmentEntry = Joined<Department, { headUser: Colleague; parent: Department }>;

export const departments = declareDictionary<DepartmentEntry>({
  key: "departments",
  one: "Department",
  many: "Departments",
  record: department,
  relations: { list: ["users.count", "vacancies.count", "head_user", "parent"], item: ["head_user", "parent"] },
  joins: { headUser: "user", parent: "department" },
  keepsList: true,
});
