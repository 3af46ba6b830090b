import { useEffect } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { readFromTab, saveInTab } from "#core/lib/tabStorage.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

const key = "tenants.demoWish";

/** Stores whether the owner wants to have demo data or to delete it, because the page reloads before the result is known. */
export const saveDemoRequest = (demoData: boolean) => saveInTab(key, demoData);

/** Removes and returns what the owner has requested. */
export function popDemoRequest() {
  const requested = readFromTab<boolean>(key);
  saveInTab(key, undefined);
  return requested;
}

/** Notifies the owner if the demo data was not created or deleted as requested. */
export function useFailedDemoRequest() {
  const { show } = useSnackbarInitiator();
  /** Whether the company has demo data now, or null while that is unknown. */
  const demoMode = useAppSelector(({ auth }) => (auth.checked && !auth.demoLoading ? auth.demoMode : null));
  useEffect(() => {
    if (demoMode === null) return;
    const requested = popDemoRequest();
    if (requested === undefined || requested === demoMode) return;
    const text = `tenants:module.notification.${requested ? "demoNotApplied" : "demoNotDeleted"}`;
    void loadNamespaces("tenants").then(() => show({ title: translate(`${text}.title`), message: translate(`${text}.message`) }, "error"));
  }, [demoMode, show]);
}
