import { useEffect } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

const key = "tenants.demoWish";

/** Every page begins anew when the service has done its work, so what the owner asked for is kept beside them. */
export function saveDemoRequest(demoData: boolean) {
  try {
    sessionStorage.setItem(key, String(demoData));
  } catch {
    // without a place to keep it nobody is told of a failure
  }
}

function takeWish(): boolean | undefined {
  try {
    const wish = sessionStorage.getItem(key);
    sessionStorage.removeItem(key);
    return wish === null ? undefined : wish === "true";
  } catch {
    return undefined;
  }
}

/** Tells the owner when the company's data have stayed as they were, although others were asked for. */
export function useFailedDemoRequest() {
  const { show } = useSnackbarInitiator();
  const demoMode = useAppSelector(({ auth }) => (auth.checked && !auth.demoLoading ? auth.demoMode : null));
  useEffect(() => {
    if (demoMode === null) return;
    const wish = takeWish();
    if (wish === undefined || wish === demoMode) return;
    const text = `tenants:module.notification.${wish ? "demoNotApplied" : "demoNotDeleted"}`;
    void loadNamespaces("tenants").then(() => show({ title: translate(`${text}.title`), message: translate(`${text}.message`) }, "error"));
  }, [demoMode, show]);
}
