export { groupsOf } from "./permissions.ts";
export { superiorsOf } from "./superiors.ts";
