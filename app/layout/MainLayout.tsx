import { Suspense, useEffect, type CSSProperties, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Outlet } from "react-router";
import { AllowScrollProvider } from "#core/layout/AllowScroll.tsx";
import { useMenu } from "#core/layout/useLayout.ts";
import { registry } from "#core/registry.ts";
import { onPageClosed } from "#core/session/farewell.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { FieldsAhead } from "#kit/form/FieldsAhead.tsx";
import { ContentBox } from "./ContentBox.tsx";
import { NavigationDrawer } from "./NavigationDrawer.tsx";
import { SkipLink } from "./SkipLink.tsx";
import { TopBar } from "./TopBar.tsx";

const { root = [], providers = [] } = registry.layout ?? {};

/** The frame of every page that a signed-in user sees. */
export const MainLayout = () => (
  <AllowScrollProvider>
    {providers.reduceRight<ReactNode>(
      (inner, Provider) => (
        <Provider>{inner}</Provider>
      ),
      <Frame>
        <SkipLink />
        <FieldsAhead />
        <TopBar />
        <NavigationDrawer />
        <ContentBox>
          <Outlet />
          {root.map((Root, index) => (
            <Suspense key={index}>
              <Root />
            </Suspense>
          ))}
        </ContentBox>
      </Frame>,
    )}
  </AllowScrollProvider>
);

/** Whoever lost the right to the page that stood open finds another one in its place, and reads why. */
function useClosedPages() {
  const { t } = useTranslation("layouts");
  const { show } = useSnackbarInitiator();
  useEffect(
    () =>
      onPageClosed((isKept) => {
        const texts = "layouts:pageClosed";
        show({ title: t(`${texts}.title`), message: t(`${texts}.${isKept ? "kept" : "message"}`) }, "warning");
      }),
    [t, show],
  );
}

/** Everything beside the menu is placed by this one variable, so that folding the menu redraws nothing. */
function Frame({ children }: { children: ReactNode }) {
  const { width } = useMenu().menu;
  useClosedPages();
  return <div style={{ "--menu-width": `${width}px` } as CSSProperties}>{children}</div>;
}
