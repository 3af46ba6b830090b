import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";

type Answer = { data: boolean };

const { useRequests, useRequest } = declareRequests("tenants.scans", {
  load: async () => (await httpClient.get<{ data: number }>("/tenants/request", { background: true })).data.data,
});
/** How many CVs can still be read for the company; none until that is loaded. */
export const useScansLeft = () => useRequest("load").result ?? 0;
export const useLoadScans = () => useRequests().load;

/** What only the owner may do with the company's workspace. */
export const {
  useRequests: useTenants,
  useRequest: useTenantsRequest,
  useResponse: useTenantsResponse,
} = declareRequests("tenants.requests", {
  /** Asks whether the company could have this subdomain. */
  checkDomain: async (domainName: string) =>
    (await httpClient.get<Answer>("/tenants/domain/checkSubdomain/", { params: { domainName }, background: true })).data.data,
  /** Fills the workspace with demo data or clears it; gives nothing when the service refused. */
  setDemoDataMode: async (demoData: boolean) => (await httpClient.post<Answer>("/tenants/demo", { demoData })).data.data,
});
