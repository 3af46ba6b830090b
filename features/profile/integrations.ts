import { patch, post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

/** Messengers that can be linked to a user account. */
export type ProfileIntegrationType = "slack" | "telegram" | "discord" | "whatsapp";

const pathOf = (type: ProfileIntegrationType) => ["profile", "integrations", type];
/** Returns the messenger that a success message names. */
const typeOf = (_: unknown, type: ProfileIntegrationType) => type;

/** Creates, renews and deletes the code for linking a messenger account. The code is one of the profile's tokens. */
export const { useRequests: useProfileIntegrations, useResponse: useIntegrationsResponse } = declareRequests(
  "profile.integrations",
  {
    createIntegration: (type: ProfileIntegrationType) => post(pathOf(type)),
    updateIntegration: (type: ProfileIntegrationType) => patch(pathOf(type)),
    deleteIntegration: (type: ProfileIntegrationType) => remove(pathOf(type)),
  },
  { successMessages: { createIntegration: typeOf, updateIntegration: typeOf, deleteIntegration: typeOf } },
);
