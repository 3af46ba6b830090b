/*
 * Keeps track of which view of a chart is selected and draws a button for each. The content comes
 * from the children function, which is called with the selected view only, so the other views are
 * not rendered.
 */
import { useState, type ReactNode } from "react";

type SwitchableChartProps<V extends string> = {
  /** Labels of the views. */
  views: Record<V, string>;
  children: (view: V) => ReactNode;
};

const buttonClasses = "relative flex min-h-8 items-center rounded-md px-3 py-1.5 text-left leading-4 max-sm:min-h-10";
/**
 * The mark is positioned absolutely and depends on "relative" in buttonClasses.
 */
const selectedClasses =
  "before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-sm before:bg-accent-mark max-sm:before:-left-4";

/** Shows one of several views of a chart, with buttons on the left to switch between them. */
export function SwitchableChart<V extends string>({ views, children }: SwitchableChartProps<V>) {
  const names = Object.keys(views) as V[];
  // The first key is the initial view, so `views` needs at least one entry, and its order matters:
  // { avg, min, max } starts with "avg". Later changes to `views` do not reset the selection.
  const [selected, select] = useState(names[0]!);
  return (
    <div className="grid grid-cols-[minmax(0,1fr)] gap-4 sm:grid-cols-[160px_minmax(0,1fr)] sm:gap-6 sm:-ml-2">
      <div className="flex flex-col gap-1">
        {names.map((name) => (
          <button
            key={name}
            type="button"
            aria-pressed={name === selected}
            className={`${buttonClasses} ${name === selected ? `bg-accent-soft font-semibold text-accent-ink ${selectedClasses}` : "text-text hover:bg-hover hover:text-ink"}`}
            onClick={() => select(name)}
          >
            {views[name]}
          </button>
        ))}
      </div>
      {children(selected)}
    </div>
  );
}
