import { useEffect } from "react";
import { waitForIdle } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";

let cached: number | undefined;

/**
 * Returns the device's fingerprint, calculated once per start and kept after signing out. The calculation starts after the first screen is
 * rendered.
 */
export function useDeviceFingerprint() {
  const fingerPrint = useAppSelector((state) => state.core.fingerPrint);
  const dispatch = useAppDispatch();

  useEffect(() => {
    if (fingerPrint !== null) return;
    const save = (value: number) => void dispatch(coreSlice.actions.setFingerPrintOption(value));
    if (cached !== undefined) return save(cached);
    let isMounted = true;
    async function calculate() {
      const { DeviceFingerprint, defaultFingerprintOptions } = await import("./fingerprint.ts");
      if (!isMounted) return;
      cached ??= new DeviceFingerprint(defaultFingerprintOptions).generate();
      save(cached);
    }
    // If loading fails, the next visit calculates it.
    void waitForIdle().then(calculate).catch(noop);
    return () => void (isMounted = false);
  }, [fingerPrint, dispatch]);

  return { fingerPrint };
}
