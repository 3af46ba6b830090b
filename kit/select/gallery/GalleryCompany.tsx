/*
 * Wraps gallery examples in their own store and replaces the shared HTTP client's `send` while
 * they are mounted. The children render only after the replacement is in place, because effects of
 * children run first and their first requests would otherwise use the real client.
 */
import { useState, type ReactNode } from "react";
import { Provider } from "react-redux";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { ModalManager } from "../../modal/ModalManager.tsx";
import { startGalleryService, type GalleryRecords } from "./service.ts";

const ignoreRequest = () => {};

/** Provides a store and a simulated service with `records`. */
export function GalleryCompany({ records, children }: { records: GalleryRecords; children: ReactNode }) {
  const [app] = useState(() => createAppStore());
  const [isReady, setReady] = useState(false);
  useMountEffect(() => {
    const { stop } = startGalleryService(ignoreRequest, records);
    setReady(true);
    return stop;
  });
  return <Provider store={app}>{isReady && <ModalManager>{children}</ModalManager>}</Provider>;
}
