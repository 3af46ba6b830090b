import { Suspense, type CSSProperties, type ReactNode } from "react";
import { Outlet } from "react-router";
import { AllowScrollProvider } from "#core/layout/AllowScroll.tsx";
import { useMenu } from "#core/layout/useLayout.ts";
import { registry } from "#core/registry.ts";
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

/** Everything beside the menu is placed by this one variable, so that folding the menu redraws nothing. */
function Frame({ children }: { children: ReactNode }) {
  const { width } = useMenu().menu;
  return <div style={{ "--menu-width": `${width}px` } as CSSProperties}>{children}</div>;
}
