import { patch, post, remove } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

/** Messengers with which people can link their accounts. */
export type ProfileIntegrationType = "slack" | "telegram" | "discord" | "whatsapp";

const at = (type: ProfileIntegrationType) => ["profile", "integrations", type];
const tellType = (_: unknown, type: ProfileIntegrationType) => type;

/** Draws, renews and drops the code by which a messenger's account is linked; the profile's tokens hold it. */
export const { useRequests: useProfileIntegrations, useResponse: useIntegrationsResponse } = declareRequests(
  "profile.integrations",
  {
    createIntegration: (type: ProfileIntegrationType) => post(at(type)),
    updateIntegration: (type: ProfileIntegrationType) => patch(at(type)),
    deleteIntegration: (type: ProfileIntegrationType) => remove(at(type)),
  },
  { tells: { createIntegration: tellType, updateIntegration: tellType, deleteIntegration: tellType } },
);
