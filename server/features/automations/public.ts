export { scheduleArchivingFor as awaitArchivingOf } from "./archiving.ts";
export { readAutomations } from "./readAutomations.ts";
