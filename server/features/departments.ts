import { department } from "#common/records/department.ts";
import { pick } from "../engine/data/kind.ts";
import { dictionary } from "../engine/dictionary.ts";
import { invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";
import { collectStaff, staffCount } from "./users/public.ts";

const belowItself = {
  en: "A department cannot be part of itself or of a department below it",
  ua: "Відділ не може входити до себе самого або до підпорядкованого йому відділу",
  ru: "Отдел не может входить в самого себя или в подчиненный ему отдел",
};

const check: Resource<typeof department>["check"] = ({ store }, { values }, record) => {
  if (!record || !values.parentId) return;
  // Selects a row if the new parent is the department itself or below it.
  const isParentWithin = `WITH RECURSIVE above (id) AS (
    SELECT ? UNION SELECT parentId FROM department JOIN above USING (id) WHERE parentId IS NOT NULL
  ) SELECT 1 FROM above WHERE id = ?`;
  if (store.first(isParentWithin, values.parentId, record.id)) throw invalidFields({ parentId: belowItself });
};

export const departments = dictionary("departments", department, {
  counts: { usersCount: staffCount },
  computedRelations: { users: collectStaff("departmentId") },
  // The company map needs heads, parents and numbers of employees, also for users who cannot read departments. They get the relations in
  // `included` in addition to the properties in `toPublic`.
  included: ["headUser", "parent"],
  publicOnly: ["user"],
  toPublic: (row) => pick(row, ["id", "name", "usersCount"]),
  check,
});
