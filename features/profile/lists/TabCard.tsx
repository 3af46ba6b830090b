import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { CountedViews, type CountedView } from "#kit/list/CountedViews.tsx";

/** Frames the content of a tab. On phones it has no border, since lists consist of cards. */
export const TabSurface = ({ children }: { children?: ReactNode }) => (
  <section className="sm:overflow-hidden sm:rounded-lg sm:border sm:border-line sm:bg-surface">{children}</section>
);

type TabCardProps<N extends string> = { views: CountedView<N>[]; selected: N; onSelect: (name: N) => void; children?: ReactNode };

/** Shows a tab with several lists. The title is that of the selected list. */
export function TabCard<N extends string>({ views, selected, onSelect, children }: TabCardProps<N>) {
  const { t } = useTranslation("profile");
  const shown = views.find(({ name }) => name === selected)!;
  return (
    <TabSurface>
      <header className="flex h-11 items-center gap-4 sm:border-b sm:border-line sm:pr-2 sm:pl-4">
        <h2 className="min-w-0 flex-1 truncate text-sm font-semibold text-ink">{t(shown.text)}</h2>
        <CountedViews {...{ views, selected, onSelect }} />
      </header>
      {children}
    </TabSurface>
  );
}
