export { GroupsViewBox } from "./GroupsViewBox.tsx";
export { GroupsMultiSelectField } from "./pickers.tsx";
export type { GroupEntry } from "./store.ts";
