export { GroupsViewBox } from "./GroupsViewBox.tsx";
export { GroupsMultiSelectField } from "./pickers.tsx";
