/*
 * Provides the layout for results: a responsive grid, a plain line with title and value, and a
 * group that unfolds into a nested grid of such lines. Figure and FoldedFigures both render list
 * items, so they belong inside Figures or another FoldedFigures.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import { useState, type ReactNode } from "react";
import { useIsPrinted } from "#kit/page/useIsPrinted.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";

/**
 * Columns are at least 400px wide, or as wide as the container if that is narrower. With a gap of
 * 40px, two columns need 400 + 40 + 400 = 840px; at 839px there is one.
 */
const columns = "grid grid-cols-[repeat(auto-fill,minmax(min(100%,400px),1fr))] gap-x-10";
const row = "flex min-h-[37px] w-full items-center gap-4 border-t border-line-soft text-left text-text max-sm:min-h-[41px] max-sm:py-2";
const titleClasses = "max-sm:whitespace-normal";

/** Lays results out in two columns if there is enough space. */
export const Figures = ({ children }: { children: ReactNode }) => <ul className={`-mt-px px-4 sm:px-5 ${columns}`}>{children}</ul>;

type FigureProps = { title: string; icon?: ReactNode; children: ReactNode };

/** Shows a label, and its value at the end of the line. */
export const Figure = ({ title, icon, children }: FigureProps) => (
  <li className={`${row} in-[.FoldedFigures]:pl-4`}>
    <span className="flex min-w-0 items-center gap-1.5">
      <OverflowText component="span" className={titleClasses}>{`${title}:`}</OverflowText>
      {icon}
    </span>
    <span className="ml-auto flex flex-wrap items-center justify-end gap-x-3 gap-y-1 font-semibold text-ink tabular-nums">{children}</span>
  </li>
);

/** Shows the title of a result with several lines, which a click expands. */
export function FoldedFigures({ title, icon, children }: FigureProps) {
  const [isUnfolded, setUnfolded] = useState(false);
  // The hook comes first on purpose: behind "isUnfolded ||" it would be skipped while the group is
  // open, and React needs the same hooks in each render. Printing opens the group without changing
  // the stored state.
  const isOpen = useIsPrinted() || isUnfolded;
  // An open group takes the full row, so that its nested grid has space for columns of its own.
  return (
    <li className={isOpen ? "col-span-full" : ""}>
      <div className="relative">
        <button
          type="button"
          aria-expanded={isOpen}
          className={`${row} cursor-pointer hover:text-ink ${isOpen ? "text-ink" : ""} ${icon ? "pr-7" : ""}`}
          onClick={() => setUnfolded(!isUnfolded)}
        >
          <OverflowText component="span" className={`${titleClasses} ${isOpen ? "font-semibold" : ""}`}>{`${title}:`}</OverflowText>
          <ChevronDownRegular fontSize={16} className={`ml-auto flex-none text-muted ${isOpen ? "rotate-180" : ""}`} />
        </button>
        {icon && <span className="absolute top-1/2 right-6 flex -translate-y-1/2">{icon}</span>}
      </div>
      {isOpen && <ul className={`FoldedFigures ${columns}`}>{children}</ul>}
    </li>
  );
}
