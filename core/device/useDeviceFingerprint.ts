import { useEffect } from "react";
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
    const timer = setTimeout(async () => {
      const { DeviceFingerprint, defaultFingerprintOptions } = await import("./fingerprint.ts");
      known ??= new DeviceFingerprint(defaultFingerprintOptions).generate();
      store(known);
    }, 500);
    return () => clearTimeout(timer);
  }, [fingerPrint, dispatch]);

  return { fingerPrint };
}
