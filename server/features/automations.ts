import type { Feature } from "../engine/feature.ts";
import { archiving, scheduleArchivingFor } from "./automations/archiving.ts";
import { runStepAutomations } from "./automations/runStepAutomations.ts";
import { automationKinds } from "./automations/readAutomations.ts";

/** Automations of hiring steps: emails, forms, tests and archiving. */
export const automations: Feature = {
  kinds: automationKinds,
  jobs: archiving,
  on: {
    stepEntered: runStepAutomations,
    // "id" limits the scheduling to this hiring
    hiringResumes: ({ tenant }, hiring) => scheduleArchivingFor(tenant.store, "id", hiring.id),
  },
};
