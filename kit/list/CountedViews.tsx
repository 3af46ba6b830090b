/*
 * Renders one icon button per view with a count at its corner. The caller owns the selection: a
 * click only reports the name, and the active button changes once `selected` does. The count
 * ignores the pointer, so clicks on it reach the button below.
 */
import type { IconComponent } from "#core/feature.ts";
import { IconToggleButton } from "../feedback/IconToggleButton.tsx";
import { PendingCount } from "../page/PageTabs.tsx";

export type CountedView<N extends string> = {
  /**
   * Also serves as React key, so it must be unique among the views.
   */
  name: N;
  icon: IconComponent;
  /** Translation key of the name. */
  text: string;
  count?: number;
};

type CountedViewsProps<N extends string> = { views: readonly CountedView<N>[]; selected: N; onSelect: (name: N) => void };

/** Switches between lists, with the number of entries in each. */
export const CountedViews = <N extends string>({ views, selected, onSelect }: CountedViewsProps<N>) => (
  <div className="flex flex-none gap-2">
    {views.map(({ name, icon, text, count }) => (
      <span key={name} className="relative">
        <IconToggleButton config={{ icon, tooltipKey: text }} isActive={name === selected} onClick={() => onSelect(name)} />
        <PendingCount count={count} className="pointer-events-none absolute -top-1 -right-1.5 bg-badge" />
      </span>
    ))}
  </div>
);
