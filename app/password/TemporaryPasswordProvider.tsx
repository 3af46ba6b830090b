/*
 * Opens a modal with the password form while the profile is marked as having a temporary password,
 * and renders its children unchanged either way. The form is loaded lazily, so its code is not
 * fetched until the modal needs it.
 */
import { Suspense, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useProfile } from "#features/profile/public.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";

const TemporaryPasswordForm = lazyNamed(() => import("./TemporaryPasswordForm.tsx"), "TemporaryPasswordForm");

/** Asks the user to replace a temporary password. */
export function TemporaryPasswordProvider({ children }: { children: ReactNode }) {
  const { t } = useTranslation("core");
  const { open, close } = useModalManager();
  const isTemporary = !!useProfile().data?.isTmpPassword;

  useEffectOn(() => {
    if (!isTemporary) return;
    const id = open({
      title: t("core:modals.changePassword.title"),
      component: (
        <Suspense fallback={<div className="h-44" />}>
          <TemporaryPasswordForm />
        </Suspense>
      ),
      buttons: [
        { title: t("core:modals.changePassword.buttons.cancel"), action: "close", color: "error", variant: "outlined" },
        { title: t("core:modals.changePassword.buttons.submit"), action: "submit", variant: "contained" },
      ],
    });
    // Closes the modal when the mark disappears or the provider is unmounted, so it does not
    // outlive its reason.
    return () => close(id);
  }, [isTemporary]);

  return children;
}
