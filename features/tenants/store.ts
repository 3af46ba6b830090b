import { get, post } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

const { useRequests, useRequest } = declareRequests("tenants.scans", {
  load: async () => (await get<number>(["tenants", "request"])).result,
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
    (await get<boolean>(["tenants", "domain", "checkSubdomain", ""], { params: { domainName } })).result,
  /**
   * Fills the workspace with demo data or clears it; gives nothing when the service refused. Demo data take the place of what was
   * entered only where somebody has chosen that.
   */
  setDemoDataMode: async (wish: { demoData: boolean; isReplacing?: boolean }) => (await post<boolean>(["tenants", "demo"], wish)).result,
});
