import { use, useEffect, useRef } from "react";
import { useNavigate } from "react-router";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { getTenantName } from "#core/requests/apiUrl.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useFailedDemoRequest } from "./demoRequest.ts";
import { useLoadScans, useTenantsResponse } from "./store.ts";
import { useOnboarding } from "./useOnboarding.tsx";

/** Calls back when the session shows that the company's data has been replaced. */
function useReplacedData(callback: () => unknown) {
  const demoMode = useAppSelector(({ auth }) => auth.demoMode);
  const previous = useRef(demoMode);
  useChangeEffect(() => {
    if (previous.current !== null && demoMode !== null && previous.current !== demoMode) callback();
    previous.current = demoMode;
  }, [demoMode]);
}

/** Shows errors, and reloads the page after the company's data has been replaced. */
export function useTenantsWorker() {
  const { pageError } = usePageError();
  const loadScans = useLoadScans();
  const navigate = useNavigate();
  const { releaseAll } = use(NavigationBlockContext);
  const restart = async () => {
    // unsaved changes refer to records that no longer exist
    releaseAll();
    await navigate("/");
    location.reload();
  };
  useRecordWorker("tenants", useTenantsResponse(), {
    "tenants.createDemoData": restart,
    "tenants.deleteDemoData": restart,
    "candidates.parse": () => void loadScans(),
    // a tab in the background may have missed these events
    [streamReopened]: () => pageError === 503 && restart(),
  });
  useReplacedData(restart);
  useFailedDemoRequest();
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
