import type { MouseEvent, ReactNode } from "react";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";

type TileFrameProps = {
  id: string;
  name: string;
  /** Shown beside the name. */
  menu?: ReactNode;
  onClick: (event: MouseEvent) => void;
  /** Whether the details of this file are shown beside the grid. */
  isCurrent?: boolean;
  footer: ReactNode;
  children: ReactNode;
};

/** Returns the id of the button that opens a tile. */
export const tileIdOf = (id: string) => `tile-${id}`;

/** Renders a tile with a name, a preview and a note. A click anywhere except on the menu opens it. */
export const TileFrame = ({ id, name, menu, onClick, isCurrent = false, footer, children }: TileFrameProps) => (
  <li
    className={`flex min-w-0 flex-col overflow-hidden rounded-lg border border-line hover:bg-hover ${isCurrent ? "bg-press" : "bg-surface"}`}
  >
    <div className="flex items-center gap-1 pr-1">
      <OverflowText id={nameIdOf(id)} onClick={onClick} className="min-w-0 flex-1 cursor-pointer py-3 pl-4 font-semibold text-ink">
        {name}
      </OverflowText>
      {menu}
    </div>
    <button
      type="button"
      id={tileIdOf(id)}
      aria-label={name}
      aria-current={isCurrent || undefined}
      onClick={onClick}
      className="text-left focus-visible:-outline-offset-2"
    >
      <span className="flex h-32 items-center justify-center border-y border-line-soft bg-canvas">{children}</span>
      <span className="flex min-h-8 items-center gap-1 px-4 py-1.5 text-xs text-muted">{footer}</span>
    </button>
  </li>
);
