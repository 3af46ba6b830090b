import { get, post } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

const { useRequests, useRequest } = declareRequests("tenants.scans", {
  load: async () => (await get<number>(["tenants", "request"])).result,
});
/** Returns how many more CVs the company can have read; 0 until that is loaded. */
export const useCvQuota = () => useRequest("load").result ?? 0;
export const useLoadCvQuota = () => useRequests().load;

/** Requests about the company that only its owner may send. */
export const {
  useRequests: useTenants,
  useRequest: useTenantsRequest,
  useResponse: useTenantsResponse,
} = declareRequests("tenants.requests", {
  /** Checks whether the company can use this subdomain. */
  checkDomain: async (domainName: string) =>
    // the empty segment adds a slash at the end of the path
    (await get<boolean>(["tenants", "domain", "checkSubdomain", ""], { params: { domainName } })).result,
  /** Creates or deletes the demo data. `isReplacing` confirms that all existing data may be deleted. */
  setDemoDataMode: async (body: { demoData: boolean; isReplacing?: boolean }) => (await post<boolean>(["tenants", "demo"], body)).result,
});
