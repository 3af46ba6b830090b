import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";

type Answer = { data: boolean };

/** What only the owner may do with the company's workspace. */
export const {
  useRequests: useTenants,
  useRequest: useTenantsRequest,
  useResponse: useTenantsResponse,
} = declareRequests("tenants", {
  /** Asks whether the company could have this subdomain. */
  checkDomain: async (domainName: string) =>
    (await httpClient.get<Answer>("/tenants/domain/checkSubdomain/", { params: { domainName }, background: true })).data.data,
  /** Fills the workspace with demo data or clears it; gives nothing when the service refused. */
  setDemoDataMode: async (demoData: boolean) => (await httpClient.post<Answer>("/tenants/demo", { demoData })).data.data,
});
