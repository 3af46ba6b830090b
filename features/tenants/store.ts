import { declareRequests } from "#core/requests/declareRequests.ts";
import type { HttpFailure } from "#core/requests/HttpClient.ts";
import { get, post } from "#core/requests/requests.ts";
import { popDemoRequest, saveDemoRequest } from "./demoRequest.ts";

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
  async setDemoDataMode(body: { demoData: boolean; isReplacing?: boolean }) {
    // before the response, since the page reloads without waiting for it if the work ends earlier
    saveDemoRequest(body.demoData);
    try {
      await post(["tenants", "demo"], body);
      return true;
    } catch (failure) {
      const isRefused = !!(failure as HttpFailure).response;
      if (isRefused) popDemoRequest();
      throw failure;
    }
  },
});
