import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import { useState, type ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

export type ToolOption = { id: string; label: ReactNode; isCurrent: boolean; onChoose: () => void };

type ToolMenuProps = { icon: IconComponent | string; caption: string; isCompact?: boolean; options: ToolOption[] };

/** A tool that lets one of a few things be chosen. */
export function ToolMenu({ options, ...button }: ToolMenuProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  const close = () => setAnchor(undefined);
  return (
    <>
      <ToolButton {...button} aria-haspopup="menu" aria-expanded={!!anchor} onClick={(event) => setAnchor(event.currentTarget)} />
      <Menu open={!!anchor} anchorEl={anchor} onClose={close} onClick={close}>
        {options.map(({ id, label, isCurrent, onChoose }) => (
          <MenuItem
            key={id}
            role="menuitemradio"
            aria-checked={isCurrent}
            selected={isCurrent}
            className="gap-2.5"
            onClick={() => {
              close();
              onChoose();
            }}
          >
            {label}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
