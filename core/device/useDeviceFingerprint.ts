import { useEffect } from "react";
import { waitForIdle } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";

let known: number | undefined;

/**
 * Returns the device's fingerprint, calculated once per start and kept after signing out. The calculation starts after the first screen is
 * rendered.
 */
export function useDeviceFingerprint() {
  const fingerPrint = useAppSelector((state) => state.core.fingerPrint);
  const dispatch = useAppDispatch();

  useEffect(() => {
    if (fingerPrint !== null) return;
    const store = (value: number) => void dispatch(coreSlice.actions.setFingerPrintOption(value));
    if (known !== undefined) return store(known);
    let isWanted = true;
    async function make() {
      const { DeviceFingerprint, defaultFingerprintOptions } = await import("./fingerprint.ts");
      if (!isWanted) return;
      known ??= new DeviceFingerprint(defaultFingerprintOptions).generate();
      store(known);
    }
    // If loading fails, the next visit calculates it.
    void waitForIdle().then(make).catch(noop);
    return () => void (isWanted = false);
  }, [fingerPrint, dispatch]);

  return { fingerPrint };
}
