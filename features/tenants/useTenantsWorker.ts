import { use, useEffect, useRef } from "react";
import { useNavigate } from "react-router";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { getTenantName } from "#core/requests/address.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useFailedDemoRequest } from "./demoWish.ts";
import { useLoadScans, useTenantsResponse } from "./store.ts";
import { useOnboarding } from "./useOnboarding.tsx";

/** Calls back when the session tells that the company's data are others than before. */
function useReplacedData(callback: () => unknown) {
  const demoMode = useAppSelector(({ auth }) => auth.demoMode);
  const known = useRef(demoMode);
  useChangeEffect(() => {
    if (known.current !== null && demoMode !== null && known.current !== demoMode) callback();
    known.current = demoMode;
  }, [demoMode]);
}

/** Says what went wrong, and starts every open page anew once the company's data have been replaced. */
export function useTenantsWorker() {
  const { pageError } = usePageError();
  const loadScans = useLoadScans();
  const navigate = useNavigate();
  const { releaseAll } = use(NavigationBlockContext);
  const startAnew = async () => {
    // what was typed is about records that are gone
    releaseAll();
    await navigate("/");
    location.reload();
  };
  useRecordWorker("tenants", useTenantsResponse(), {
    "tenants.createDemoData": startAnew,
    "tenants.deleteDemoData": startAnew,
    "candidates.parse": () => void loadScans(),
    // a tab in the background may have missed these
    [streamReopened]: () => pageError === 503 && startAnew(),
  });
  useReplacedData(startAnew);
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
