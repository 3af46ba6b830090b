import { useEffect, useMemo } from "react";
import { noop } from "#core/requests/errors.ts";
import { useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import { checkSeeds, loadSeeds, SeedsStatus, touchModal, touchUpdateRunSeeds, type SystemModal, type SystemState } from "./store.ts";

const read = (root: RootState) => root.system as SystemState;
/** In milliseconds. */
const checkInterval = 5000;
/** Ends the checks after two and a half minutes. */
const maxChecks = 31;

/** Returns the step of the demo data dialog and the status of creating demo data, with functions that change or check them. */
export function useSystemSeeds() {
  const currentModal = useAppSelector((root) => read(root).currentModal);
  const runSeeds = useAppSelector((root) => read(root).seeds.status);
  const store = useAppStore();

  const operations = useMemo(() => {
    const { dispatch, getState } = store;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isChecking = false;

    const checkStatus = () => dispatch(checkSeeds()).unwrap().catch(noop);
    function stopChecking() {
      isChecking = false;
      clearTimeout(timer);
    }
    async function pollStatus(remaining: number) {
      const { status } = read(getState()).seeds;
      if (status === SeedsStatus.Done || status === SeedsStatus.None) return stopChecking();
      const response = await checkStatus();
      if (!isChecking) return;
      if (response?.success || remaining <= 1) return stopChecking();
      timer = setTimeout(() => void pollStatus(remaining - 1), checkInterval);
    }
    return {
      loadSeeds: () => dispatch(loadSeeds()).unwrap().catch(noop),
      checkStatus,
      /** Checks the status every few seconds until the demo data is created, or creating it has taken too long. */
      startChecking() {
        if (isChecking) return;
        isChecking = true;
        void pollStatus(maxChecks);
      },
      stopChecking,
      updateCurrentModal: (modal: SystemModal) => void dispatch(touchModal({ modal })),
      updateRunSeeds: (status: SeedsStatus) => void dispatch(touchUpdateRunSeeds({ status })),
    };
  }, [store]);
  useEffect(() => operations.stopChecking, [operations]);

  return { currentModal, runSeeds, ...operations };
}
