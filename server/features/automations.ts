import type { Feature } from "../engine/feature.ts";
import { archiving, awaitArchivingOf } from "./automations/archiving.ts";
import { enterStep } from "./automations/doing.ts";
import { automationKinds } from "./automations/reading.ts";

/** Automations of hiring steps: letters, forms, tests and archiving. */
export const automations: Feature = {
  kinds: automationKinds,
  jobs: archiving,
  on: { stepEntered: enterStep, hiringResumes: ({ tenant }, { id }) => awaitArchivingOf(tenant.store, "id", id) },
};
