// The look of dates. The pickers themselves load where a date is shown; their input is a row of sections.
import type { ThemeOptions } from "@mui/material/styles";
import type {} from "@mui/x-date-pickers/themeAugmentation";
import { fieldFrame, fieldOutline } from "./fields.tsx";
import { c, float, small } from "./values.ts";

const day = { width: 32, height: 32, fontSize: 12, borderRadius: 6 };

export const pickerComponents: ThemeOptions["components"] = {
  MuiPickersOutlinedInput: {
    defaultProps: { notched: false },
    styleOverrides: {
      root: {
        ...fieldFrame,
        "&[data-placeholder] .MuiPickersInputBase-sectionsContainer": { color: c("faint") },
        // a placeholder of its own lies over the one that the sections spell out
        '&[data-placeholder]:not([data-placeholder=""]) .MuiPickersInputBase-sectionsContainer': { opacity: 0 },
        "&[data-placeholder]::after": {
          content: "attr(data-placeholder)",
          position: "absolute",
          left: 10,
          color: c("faint"),
          pointerEvents: "none",
        },
      },
      notchedOutline: fieldOutline,
    },
  },
  MuiPickersInputBase: {
    styleOverrides: { sectionsContainer: { padding: "6px 0 !important", lineHeight: "20px", opacity: 1, color: "inherit" } },
  },
  MuiPickerPopper: { styleOverrides: { paper: { ...float, borderRadius: 8, marginTop: 4 } } },
  MuiPickersCalendarHeader: {
    styleOverrides: {
      root: { margin: "8px 0 4px", paddingLeft: 20, paddingRight: 12 },
      label: { fontSize: 14, fontWeight: 600, color: c("ink") },
    },
  },
  MuiDayCalendar: { styleOverrides: { weekDayLabel: { ...small, width: 32, height: 32, color: c("muted") } } },
  MuiPickerDay: {
    styleOverrides: {
      root: {
        ...day,
        "&:hover": { background: c("menu-hover") },
        "&.Mui-selected, &.Mui-selected:hover": { background: c("accent"), color: c("on-accent") },
      },
      today: { outline: `1px solid ${c("accent-focus")}`, color: c("accent-ink") },
    },
  },
};
