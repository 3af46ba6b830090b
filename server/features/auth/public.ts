export { startSession } from "../auth.ts";
