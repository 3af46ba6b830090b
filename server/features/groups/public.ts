export { groupsOf } from "./permissions.ts";
// `superiorsOf` returns an employee's supervisor, or the heads of their department or groups.
export { superiorsOf } from "./superiors.ts";
