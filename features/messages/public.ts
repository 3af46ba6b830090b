export { MessagesAccountSelectField } from "./pickers.tsx";
