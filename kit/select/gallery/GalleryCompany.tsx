import { useEffect, useState, type ReactNode } from "react";
import { Provider } from "react-redux";
import type { FeatureStore } from "#core/feature.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { ModalManager } from "../../modal/ModalManager.tsx";
import { startGalleryService, type GalleryRecords } from "./service.ts";

/** The store of a feature and a service that has its records, around the pieces by which other features use it. */
export function GalleryCompany({ store, records, children }: { store: FeatureStore; records: GalleryRecords; children: ReactNode }) {
  const [app] = useState(() => createAppStore([{ stores: [store] }]));
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const { stop } = startGalleryService(() => {}, records);
    setReady(true);
    return stop;
  }, []);
  return <Provider store={app}>{isReady && <ModalManager>{children}</ModalManager>}</Provider>;
}
