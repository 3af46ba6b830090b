import type { Feature } from "../engine/feature.ts";
import { archiving, scheduleArchivingFor } from "./automations/archiving.ts";
import { runStepAutomations } from "./automations/doing.ts";
import { automationKinds } from "./automations/reading.ts";

/** Automations of hiring steps: letters, forms, tests and archiving. */
export const automations: Feature = {
  kinds: automationKinds,
  jobs: archiving,
  on: { stepEntered: runStepAutomations, hiringResumes: ({ tenant }, { id }) => scheduleArchivingFor(tenant.store, "id", id) },
};
