import { use, useEffect, useRef } from "react";
import { useNavigate } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { getTenantName } from "#core/requests/apiUrl.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { deleteSavedWork } from "#core/state/saved.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useFailedDemoRequest } from "./demoRequest.ts";
import { useLoadCvQuota, useTenantsResponse } from "./store.ts";
import { useOnboarding } from "./useOnboarding.tsx";

/** Calls back after demo data was created or deleted, which replaces all of the company's data. */
function useOnDataReplaced(callback: () => unknown) {
  const demoMode = useAppSelector(({ auth }) => auth.demoMode);
  const previous = useRef(demoMode);
  useEffectOn(() => {
    if (previous.current !== null && demoMode !== null && previous.current !== demoMode) callback();
    previous.current = demoMode;
  }, [demoMode]);
}

/** Shows errors, reloads the page after the company's data has been replaced, and offers demo data to owners of new companies. */
export function useTenantsWorker() {
  const { pageError } = usePageError();
  const loadCvQuota = useLoadCvQuota();
  const navigate = useNavigate();
  const { releaseAll } = use(NavigationBlockContext);
  const restart = async ({ isReplaced = false } = {}) => {
    // unsaved changes refer to records that no longer exist
    releaseAll();
    await navigate("/");
    // drafts and filters too; after a failure, the records still exist
    if (isReplaced) deleteSavedWork();
    location.reload();
  };
  // only some servers report a failure
  const finish = (event: unknown) => restart({ isReplaced: (event as { isReplaced?: boolean } | null)?.isReplaced !== false });
  useRecordWorker("tenants", useTenantsResponse(), {
    "tenants.createDemoData": finish,
    "tenants.deleteDemoData": finish,
    // each CV that was read reduces the number of those that may still be read
    "candidates.parse": () => void loadCvQuota(),
    // the service responds with 503 while it replaces data, and the event about the end was missed if the stream was closed
    [streamReopened]: () => pageError === 503 && restart(),
  });
  useOnDataReplaced(() => restart({ isReplaced: true }));
  useFailedDemoRequest();
  useOnboarding();

  // connections opened by `connectSocket` need the company's name in a header, like all requests
  useEffect(() => {
    registerSocketConfig({
      config(options) {
        const name = getTenantName();
        return name ? { ...options, extraHeaders: { ...options.extraHeaders, "x-client": name } } : options;
      },
    });
  }, []);
}
