/*
 * Builds the frame around the routed page: skip link, top bar, navigation menu and scrollable
 * content. Providers from the registry wrap this frame, so the bar and the menu can use them as
 * well as the page. Extra root components follow the page inside the content box, each with its
 * own `Suspense`, so one that is still loading does not hide the others.
 */
import { Suspense, useEffect, type CSSProperties, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Outlet } from "react-router";
import { AllowScrollProvider } from "#core/layout/AllowScroll.tsx";
import { useMenu } from "#core/layout/useLayout.ts";
import { registry } from "#core/registry.ts";
import { onPageClosed } from "#core/session/draftSavers.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { PrerenderedFields } from "#kit/form/PrerenderedFields.tsx";
import { ContentBox } from "./ContentBox.tsx";
import { NavigationDrawer } from "./NavigationDrawer.tsx";
import { SkipLink } from "./SkipLink.tsx";
import { TopBar } from "./TopBar.tsx";

/**
 * Read once when the module loads, so the registry must be filled before that. The first provider
 * ends up outermost: `[A, B]` gives A around B around the frame.
 */
const { root = [], providers = [] } = registry.layout ?? {};

/** Layout of all pages for signed-in users. */
export const MainLayout = () => (
  <AllowScrollProvider>
    {providers.reduceRight<ReactNode>(
      (inner, Provider) => (
        <Provider>{inner}</Provider>
      ),
      <Frame>
        <SkipLink />
        <PrerenderedFields />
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

/** Shows a message when the current page closes because the user has lost its permission. */
function useClosedPages() {
  const { t } = useTranslation("layouts");
  const { show } = useSnackbarInitiator();
  // The return value of `onPageClosed` becomes the cleanup of the effect, which runs again when
  // the language or `show` changes.
  useEffect(
    () =>
      onPageClosed((isInputSaved) => {
        const message = isInputSaved ? t("layouts:pageClosed.kept") : t("layouts:pageClosed.message");
        show({ title: t("layouts:pageClosed.title"), message }, "warning");
      }),
    [t, show],
  );
}

/** Positions the content by a CSS variable, so that collapsing the menu does not re-render it. */
function Frame({ children }: { children: ReactNode }) {
  const { width } = useMenu().menu;
  useClosedPages();
  // The bar, the docked menu and the content box read the variable, so they must stay inside this
  // element.
  return <div style={{ "--menu-width": `${width}px` } as CSSProperties}>{children}</div>;
}
