export { reportMakers } from "./rights.ts";
