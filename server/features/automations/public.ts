export { readAutomations } from "./reading.ts";
