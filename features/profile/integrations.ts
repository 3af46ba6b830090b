import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";

/** Messengers with which people can link their accounts. */
export type ProfileIntegrationType = "slack" | "telegram" | "discord" | "whatsapp";

const at = (type: ProfileIntegrationType) => `/profile/integrations/${type}`;
const tellType = (_: unknown, type: ProfileIntegrationType) => type;

/** Draws, renews and drops the code by which a messenger's account is linked; the profile's tokens hold it. */
export const { useRequests: useProfileIntegrations, useResponse: useIntegrationsResponse } = declareRequests(
  "profile.integrations",
  {
    createIntegration: (type: ProfileIntegrationType) => httpClient.post(at(type)).then(() => true),
    updateIntegration: (type: ProfileIntegrationType) => httpClient.patch(at(type)).then(() => true),
    deleteIntegration: (type: ProfileIntegrationType) => httpClient.delete(at(type)).then(() => true),
  },
  { tells: { createIntegration: tellType, updateIntegration: tellType, deleteIntegration: tellType } },
);
