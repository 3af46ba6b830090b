import { useEffect } from "react";
import { useNavigate } from "react-router";
import { getTenantName } from "#core/requests/address.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useTenantsResponse } from "./store.ts";
import { useOnboarding } from "./useOnboarding.tsx";

/** Says what went wrong, and starts every open page anew once the company's data have been replaced. */
export function useTenantsWorker() {
  const navigate = useNavigate();
  const startAnew = async () => {
    await navigate("/");
    location.reload();
  };
  useRecordWorker("tenants", useTenantsResponse(), { "tenants.createDemoData": startAnew, "tenants.deleteDemoData": startAnew });
  useOnboarding();

  useEffect(() => {
    registerSocketConfig({
      config(options) {
        const name = getTenantName();
        return name ? { ...options, extraHeaders: { ...options.extraHeaders, "x-client": name } } : options;
      },
    });
  }, []);
}
