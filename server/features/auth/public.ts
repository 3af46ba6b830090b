export { signInKey, startSession } from "../auth.ts";
