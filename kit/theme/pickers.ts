/// <reference types="@mui/x-date-pickers/themeAugmentation" />
// Styles of date pickers, whose code loads on demand. Their input consists of sections.
import type { ThemeOptions } from "@mui/material/styles";
import { fieldFrame, fieldOutline } from "./fields.tsx";
import { cssVar, overlayStyle, onPhones, smallText } from "./values.ts";

/**
 * Shared by days and weekday labels, so that the columns stay aligned. On phones a week takes 7 ×
 * (40 + 2) = 294 pixels, which has to fit into the calendar's width of 318.
 */
const cell = { width: 32, height: 32, [onPhones]: { width: 40, height: 40, marginLeft: 1, marginRight: 1 } };

/**
 * The attribute alone makes the sections faint. If it holds a text, the sections become
 * transparent but keep their space, and `::after` shows the text in their place. It starts at 10
 * pixels, like the frame's left padding, and leaves 32 pixels on the right for the button. Clicks
 * pass through it to the sections.
 */
const placeholder = {
  "&[data-placeholder] .MuiPickersInputBase-sectionsContainer": { color: cssVar("faint") },
  // Hides the sections' own placeholder below a custom one.
  '&[data-placeholder]:not([data-placeholder=""]) .MuiPickersInputBase-sectionsContainer': { opacity: 0 },
  "&[data-placeholder]::after": {
    content: "attr(data-placeholder)",
    position: "absolute",
    inset: "auto 32px auto 10px",
    overflow: "hidden",
    whiteSpace: "nowrap",
    textOverflow: "ellipsis",
    color: cssVar("faint"),
    pointerEvents: "none",
  },
};

/**
 * The input reuses the frame and outline of text fields, so a change in fields.tsx also affects
 * pickers. Calendar and year list have the same widths, which keeps the popup steady when the view
 * changes. The space for six weeks follows the cell size: 6 × 32 + 14 = 206, and 6 × 40 + 14 = 254
 * on phones. Change these heights together with `cell`.
 */
export const pickerComponents: ThemeOptions["components"] = {
  MuiPickersOutlinedInput: {
    defaultProps: { notched: false },
    styleOverrides: {
      root: {
        ...fieldFrame,
        ...placeholder,
      },
      notchedOutline: fieldOutline,
    },
  },
  // Row in the filter panel, as in fields.tsx.
  MuiPickersInput: {
    defaultProps: { disableUnderline: true },
    styleOverrides: {
      root: {
        ...smallText,
        marginTop: "0 !important",
        paddingBottom: 5,
        color: cssVar("text"),
        borderBottom: `1px solid ${cssVar("line")}`,
        "&.Mui-focused": { borderBottomColor: cssVar("accent-focus") },
        "& .MuiPickersInputBase-sectionsContainer": { height: 16, padding: "0 !important", lineHeight: "16px" },
        "& .MuiInputAdornment-root": { position: "absolute", top: -14, right: 0, gap: 2 },
      },
    },
  },
  MuiPickersInputBase: {
    styleOverrides: { sectionsContainer: { padding: "6px 0 !important", lineHeight: "20px", opacity: 1, color: "inherit" } },
  },
  MuiPickerPopper: {
    styleOverrides: { paper: { ...overlayStyle, borderRadius: 8, marginTop: 4, maxHeight: "calc(100dvh - 16px)", overflowY: "auto" } },
  },
  MuiDateCalendar: {
    styleOverrides: { root: { width: 276, height: "auto", maxHeight: "none", paddingBottom: 8, [onPhones]: { width: 318 } } },
  },
  MuiYearCalendar: { styleOverrides: { root: { width: 276, [onPhones]: { width: 318 } } } },
  // Header of the dialog on phones.
  MuiPickersToolbar: {
    styleOverrides: {
      root: { "& .MuiTypography-overline": { ...smallText, textTransform: "none", color: cssVar("muted") } },
    },
  },
  MuiPickersCalendarHeader: {
    styleOverrides: {
      root: { margin: "8px 0 4px", paddingLeft: 22, paddingRight: 10 },
      label: { fontSize: 14, fontWeight: 600, color: cssVar("ink") },
    },
  },
  MuiDayCalendar: {
    styleOverrides: {
      weekDayLabel: { ...smallText, ...cell, color: cssVar("muted") },
      // Space for six weeks, so that the height does not change between months.
      slideTransition: { minHeight: 206, [onPhones]: { minHeight: 254 } },
    },
  },
  MuiPickerDay: {
    styleOverrides: {
      root: {
        ...cell,
        fontSize: 12,
        borderRadius: 6,
        "&:hover": { background: cssVar("menu-hover") },
        "&.Mui-selected, &.Mui-selected:hover": { background: cssVar("accent"), color: cssVar("on-accent") },
      },
      today: { outline: `1px solid ${cssVar("accent-focus")}`, color: cssVar("accent-ink") },
    },
  },
};
