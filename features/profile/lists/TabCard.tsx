import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import { WaitingCount } from "#kit/page/PageTabs.tsx";

type View<N extends string> = { name: N; icon: IconComponent; /** The key of its name. */ text: string; count?: number | undefined };

/** On phones the cards of a list lie on the page itself. */
export const TabSurface = ({ children }: { children?: ReactNode }) => (
  <section className="sm:overflow-hidden sm:rounded-lg sm:border sm:border-line sm:bg-surface">{children}</section>
);

type TabCardProps<N extends string> = {
  /** What can be looked at in its place; the chosen one is its title. */
  views: View<N>[];
  chosen: N;
  choose: (name: N) => void;
  children?: ReactNode;
};

/** A tab with several lists, of which one is shown. */
export function TabCard<N extends string>({ views, chosen, choose, children }: TabCardProps<N>) {
  const { t } = useTranslation("profile");
  const title = views.find(({ name }) => name === chosen)?.text;
  return (
    <TabSurface>
      <header className="flex h-11 items-center sm:pr-2 sm:pl-4">
        <h2 className="truncate text-sm font-semibold text-ink">{title && t(title)}</h2>
        <div className="ml-auto flex flex-none gap-2">
          {views.map(({ name, icon, text, count }) => (
            <span key={name} className="relative">
              <IconToggleButton config={{ icon, tooltipKey: text }} isActive={name === chosen} onClick={() => choose(name)} />
              <WaitingCount count={count} className="pointer-events-none absolute -top-1 -right-1.5 bg-badge" />
            </span>
          ))}
        </div>
      </header>
      {children}
    </TabSurface>
  );
}
