export { awaitArchivingOf } from "./archiving.ts";
export { readAutomations } from "./reading.ts";
