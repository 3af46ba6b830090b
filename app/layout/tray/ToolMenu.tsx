/*
 * Pairs a tool button with a lazily loaded menu. The clicked button becomes the anchor, which both
 * opens and positions the menu; clearing it closes the menu.
 */
import { Suspense, useEffect, useState, type ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

export type ToolOption = { id: string; label: ReactNode; isCurrent: boolean; onSelect: () => void };

type ToolMenuProps = { icon: IconComponent | string; caption: string; isCompact?: boolean; options: ToolOption[] };

const ToolOptionsMenu = lazyNamed(() => import("./ToolOptionsMenu.tsx"), "ToolOptionsMenu");

/** Tool with a menu of options, one of which is current. */
export function ToolMenu({ options, ...button }: ToolMenuProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  // Stays true after the first opening, so the menu remains mounted when the anchor is cleared and
  // can play its closing transition.
  const [wasOpened, setOpened] = useState(false);
  // Fetches the menu's code ahead of the first click.
  useEffect(() => loadWhenIdle(ToolOptionsMenu.preload), []);
  return (
    <>
      <ToolButton
        {...button}
        aria-haspopup="menu"
        aria-expanded={!!anchor}
        onClick={(event) => {
          setAnchor(event.currentTarget);
          setOpened(true);
        }}
      />
      <Suspense>{wasOpened && <ToolOptionsMenu options={options} anchor={anchor} onClose={() => setAnchor(undefined)} />}</Suspense>
    </>
  );
}
