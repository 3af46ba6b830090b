import { patch, post, remove } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

/** Messengers that can be linked to a user account. */
export type ProfileIntegrationType = "slack" | "telegram" | "discord" | "whatsapp";

const at = (type: ProfileIntegrationType) => ["profile", "integrations", type];
const tellType = (_: unknown, type: ProfileIntegrationType) => type;

/** Creates, renews and deletes the code for linking a messenger account. The code is one of the profile's tokens. */
export const { useRequests: useProfileIntegrations, useResponse: useIntegrationsResponse } = declareRequests(
  "profile.integrations",
  {
    createIntegration: (type: ProfileIntegrationType) => post(at(type)),
    updateIntegration: (type: ProfileIntegrationType) => patch(at(type)),
    deleteIntegration: (type: ProfileIntegrationType) => remove(at(type)),
  },
  { tells: { createIntegration: tellType, updateIntegration: tellType, deleteIntegration: tellType } },
);
