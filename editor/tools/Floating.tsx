import Popper, { type PopperProps } from "@mui/material/Popper";
import { layers } from "#kit/theme/layers.ts";

type FloatingProps = Pick<PopperProps, "anchorEl" | "placement" | "children"> & { gap?: number };

/** Stands above the page beside a text or a block, follows it, and stays within the window. */
export const Floating = ({ gap = 10, ...popper }: FloatingProps) => (
  <Popper
    open
    modifiers={[
      { name: "offset", options: { offset: [0, gap] } },
      { name: "preventOverflow", options: { padding: 8 } },
    ]}
    style={{ zIndex: layers.dialog }}
    {...popper}
  />
);
