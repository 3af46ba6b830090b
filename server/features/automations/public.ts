export { scheduleArchivingFor } from "./archiving.ts";
export { readAutomations } from "./readAutomations.ts";
