import type { MenuProps } from "@mui/material/Menu";

/** Returns the menu props of select fields: below the field and with its width, unless a class overrides it. */
export const selectMenu = (paperClass = ""): Partial<MenuProps> => ({
  anchorOrigin: { vertical: "bottom", horizontal: "left" },
  transformOrigin: { vertical: "top", horizontal: "left" },
  slotProps: { paper: { className: `mt-1 ${paperClass}` } },
});
