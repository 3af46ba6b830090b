import type { MenuProps } from "@mui/material/Menu";

/** The list of a choice lies below its field and is as wide, unless a class says otherwise. */
export const selectMenu = (paperClass = ""): Partial<MenuProps> => ({
  anchorOrigin: { vertical: "bottom", horizontal: "left" },
  transformOrigin: { vertical: "top", horizontal: "left" },
  slotProps: { paper: { className: `mt-1 ${paperClass}` } },
});
