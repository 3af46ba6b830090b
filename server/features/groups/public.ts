export { groupsOf } from "./rights.ts";
export { superiorsOf } from "./superiors.ts";
