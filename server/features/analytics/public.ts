export { reportMakers } from "./permissions.ts";
