import Popper, { type PopperProps } from "@mui/material/Popper";
import { layers } from "#kit/theme/layers.ts";

type FloatingProps = Pick<PopperProps, "anchorEl" | "placement" | "children"> & { gap?: number };

/** Floating element next to a text or block, kept within the window. */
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
