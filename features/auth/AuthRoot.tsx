import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Outlet } from "react-router";
import { noop } from "#core/requests/errors.ts";
import { useAuthResponse } from "#core/session/useAuth.ts";
import { useSettings } from "#features/settings/public.ts";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { ExternalTray } from "#kit/page/ExternalTray.tsx";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { AuthBackground } from "./AuthBackground.tsx";
import { useSessionFlows } from "./useSessionFlows.ts";

/** Wraps the sign-in pages and handles what they have in common. */
export function AuthRoot() {
  const { response, isBlocked, linkError, clear } = useAuthResponse();
  const { isReady } = useSessionFlows();
  const { closeAll } = useModalManager();
  // dialogs of the previous session must not stay open
  useEffect(closeAll, [closeAll]);
  // The forms themselves show an invalid link and a blocked account. `isBlocked` is read from the response, which is not cleared then.
  useResponseSnackbars("auth", { response: linkError ? null : response, clear: isBlocked ? noop : clear });

  if (!isReady) return <LoadingScreen />;
  return (
    <div className="relative flex h-full flex-col overflow-auto bg-surface">
      <ExternalTray />
      <div className="grid grow md:grid-cols-[minmax(0,9fr)_minmax(0,11fr)]">
        <div className="flex items-center justify-center">
          <Outlet />
        </div>
        <WelcomePanel />
      </div>
    </div>
  );
}

/** Shown while the session is checked. The logo appears after a delay, because the check is usually short. */
const LoadingScreen = () => (
  <div className="relative grid h-full place-items-center transition-opacity delay-300 duration-200 starting:opacity-0">
    <ExternalTray />
    <LogoLoader />
  </div>
);

function WelcomePanel() {
  const { t } = useTranslation("auth");
  const { data } = useSettings();
  return (
    <div className="relative hidden overflow-hidden border-l border-line bg-canvas px-8 pt-[clamp(48px,calc(100dvh-724px),176px)] md:block lg:px-18">
      <AuthBackground />
      <h2 className="relative text-[40px]/11 font-bold tracking-[-0.045em] wrap-anywhere text-ink xl:text-[60px]/16">
        {t("auth:module.background.title")}
        <br />
        {t("auth:module.background.subTitle")} {data?.["main.name"]}
      </h2>
      <p className="relative mt-6 max-w-120 text-[15px]/6 text-muted">{t("auth:module.background.text")}</p>
    </div>
  );
}
