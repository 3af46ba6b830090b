/*
 * Opens a modal that offers demo data once the auth state meets all conditions, and closes it as
 * soon as one of them stops being true. Texts and modal code are loaded first, so the opening
 * happens later than the effect that starts it.
 */
import { Suspense, useEffect } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { DemoDataModal } from "./modals.ts";
import { isNewCompany } from "./rules.ts";

const texts = "auth:modals.onboarding";

/** Asks the owner of a new company whether to start with demo data, each time the client starts until the question is answered. */
export function useOnboarding() {
  const { open, close } = useModalManager();
  // Selects a single boolean, so that other changes in the auth state do not close and reopen the
  // modal. A missing creation date counts as new, which is why `checked` is needed too.
  const isOffered = useAppSelector(
    ({ auth }) =>
      auth.checked &&
      !auth.demoLoading &&
      !auth.demoOnboardingCompleted &&
      auth.permissions.includes("owner") &&
      isNewCompany(auth.tenantCreatedAt),
  );

  useEffect(() => {
    if (!isOffered) return;
    let id: string | undefined;
    let isCancelled = false;
    // `translate` runs once at opening, so both namespaces must be there by then.
    void Promise.all([loadNamespaces("auth", "tenants"), DemoDataModal.preload()]).then(() => {
      if (isCancelled) return;
      id = open({
        title: translate(`${texts}.title`),
        showCrossButton: false,
        component: (
          <Suspense>
            <DemoDataModal />
          </Suspense>
        ),
        buttons: [
          { title: translate(`${texts}.button.cancel`), action: "decline", variant: "outlined" },
          { title: translate(`${texts}.button.confirm`), action: "confirm", variant: "contained" },
        ],
      });
    });
    return () => {
      // The loading may still be running; without this flag, the modal would open after the
      // cleanup and nothing would close it.
      isCancelled = true;
      if (id) close(id);
    };
  }, [isOffered, open, close]);
}
