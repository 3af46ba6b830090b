import { useEffect } from "react";
import { Outlet, useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useLanguage } from "#core/i18n/useLanguage.ts";
import { registry } from "#core/registry.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { useDarkClass, usePrefersDarkListener } from "#core/state/useThemePreference.ts";
import { useSystemSeeds } from "#features/system/public.ts";
import { LazyBoundary, RootFadeLayer } from "#kit/feedback/LazyBoundary.tsx";
import { KitProviders } from "#kit/KitProviders.tsx";
import { DocumentTitle } from "#kit/page/DocumentTitle.tsx";
import { WorkersHost } from "./workers/WorkersHost.tsx";

/** Root component of all pages. */
export function AppRoot() {
  const { iso, controlLocale, changeI18n } = useLanguage();
  usePrefersDarkListener();
  useDarkClass();
  useEffect(() => void (iso && changeI18n(iso)), [iso, changeI18n]);

  return (
    <KitProviders controlLocale={controlLocale}>
      <DocumentTitle>
        <div className="h-full overflow-hidden">
          <LazyBoundary>
            <PageArea />
          </LazyBoundary>
          <RootFadeLayer />
          <WorkersHost />
        </div>
      </DocumentTitle>
    </KitProviders>
  );
}

/** Current page, or an error page in its place. A navigation removes the error page, except while the company's data is replaced (503). */
function PageArea() {
  const { pageError, updatePageError } = usePageError();
  const { currentModal, updateRunSeeds } = useSystemSeeds();
  const location = useLocation();
  useEffectOn(() => {
    if (pageError && pageError !== 503) updatePageError(null);
  }, [location]);
  useEffect(() => {
    if (pageError !== 503) return;
    // The service responds with 503 while it creates or deletes demo data.
    updateRunSeeds("processing");
    // The dialog for demo data already shows the progress, so the error page does not replace it.
    if (currentModal === "processing") updatePageError(null);
  }, [pageError, currentModal, updatePageError, updateRunSeeds]);
  const ErrorPage = pageError ? registry.errors?.[pageError]?.component : undefined;
  return ErrorPage ? (
    <main className="h-full">
      <ErrorPage />
    </main>
  ) : (
    <Outlet />
  );
}
