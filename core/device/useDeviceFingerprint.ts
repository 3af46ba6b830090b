import { useEffect } from "react";
import { waitForIdle } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";

let known: number | undefined;

/** The device's number, worked out once a start and kept over a sign-out. The probes wait until the first screen is drawn. */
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
    // without a connection the next visit makes it
    void waitForIdle().then(make).catch(noop);
    return () => void (isWanted = false);
  }, [fingerPrint, dispatch]);

  return { fingerPrint };
}
