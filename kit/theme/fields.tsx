// Styles of all fields in all states. Fields only set their state: disabled, read-only, error, or changed
// (the class "is-changed").
import { ChevronDown16Regular } from "@fluentui/react-icons";
import type { ThemeOptions } from "@mui/material/styles";
import { c, onPhones, small } from "./values.ts";

const marks = {
  checked: <path d="m4.5 8.3 2.4 2.4 4.6-5" strokeWidth="2" />,
  indeterminate: <path d="M4.5 8h7" strokeWidth="2" />,
  selected: <circle cx="8" cy="8" r="3" />,
};
/** Renders a checkbox, or a radio button if it is round. */
const renderBox = ({ mark, isRound = false }: { mark?: keyof typeof marks; isRound?: boolean } = {}) => (
  <svg className={`tick-box ${mark ? "is-on" : ""}`} width="16" height="16" fill="none" strokeWidth="1.5" aria-hidden="true">
    <rect x=".75" y=".75" width="14.5" height="14.5" rx={isRound ? 7.25 : 3.5} />
    {mark && marks[mark]}
  </svg>
);

const outline = ":is(.MuiOutlinedInput-notchedOutline, .MuiPickersOutlinedInput-notchedOutline)";
const frame = ":is(.MuiOutlinedInput-root, .MuiPickersOutlinedInput-root)";
const faded = { opacity: 0.45 };
const ring = (width: number) => ({ outline: `${width}px solid ${c("accent-focus")}`, outlineOffset: 2 });
const dirtyMark = { content: '""', position: "absolute", left: -1, top: 7, bottom: 7, width: 4, borderRadius: "0 4px 4px 0" };

/** Common frame of text, select and date fields. */
export const fieldFrame = {
  minHeight: 32,
  padding: "0 8px 0 10px",
  gap: 6,
  background: c("field"),
  color: c("ink"),
  letterSpacing: "-.003em",
  [`&:hover ${outline}`]: { borderColor: c("control-hover") },
  "&.Mui-focused": { boxShadow: `0 0 0 3px ${c("ring")}` },
  [`&.Mui-focused ${outline}`]: { border: `1px solid ${c("accent-focus")}` },
  "&.Mui-focused .MuiSelect-icon": { color: c("accent-ink") },
  [`&.Mui-error ${outline}`]: { borderColor: c("error-line") },
  "&.Mui-error.Mui-focused": { boxShadow: `0 0 0 3px ${c("error-ring")}` },
  "&.Mui-error :is(.MuiSelect-icon, .MuiInputAdornment-positionEnd > svg, [data-mui-picker-open-button])": { color: c("error") },
  "&.Mui-disabled": { ...faded, color: c("ink") },
  [`&.Mui-disabled ${outline}`]: { borderColor: c("control") },
  "&.Mui-readOnly": { background: c("sunken") },
  [`&&.Mui-readOnly ${outline}`]: { borderColor: c("line") },
  // Overrides the icons' own styles, which are outside the CSS layers.
  "&.Mui-readOnly :is(.MuiSelect-icon, .MuiInputAdornment-positionEnd, .MuiInputAdornment-root button)": { display: "none !important" },
  [onPhones]: { minHeight: 40, fontSize: 16 },
};
export const fieldOutline = { top: 0, borderColor: c("control"), transition: "border-color 80ms linear", "& legend": { display: "none" } };

/** Larger touch target. */
const touchTarget = { top: "calc(50% - 20px)", height: 40 };

const toggleStyles = {
  padding: 8,
  "& input": { [onPhones]: { ...touchTarget, left: -4, width: 40 } },
  "& .tick-box": { flex: "none", borderRadius: 4, "& rect": { fill: c("field"), stroke: c("control") } },
  "& path": { stroke: c("on-accent") },
  "& circle": { fill: c("on-accent") },
  "& .is-on rect": { fill: c("accent"), stroke: c("accent-focus") },
  "&:hover": {
    background: "none",
    "& rect": { stroke: c("control-hover") },
    "& .is-on rect": { fill: c("accent-hover"), stroke: c("accent-hover") },
  },
  "&.Mui-focusVisible": { outline: 0, "& .tick-box": ring(2) },
  "&.Mui-disabled": faded,
};

export const fieldComponents: ThemeOptions["components"] = {
  MuiTextField: { defaultProps: { size: "small", fullWidth: true } },
  MuiFormControl: {
    styleOverrides: {
      root: {
        [`&.is-changed ${frame} ${outline}`]: { borderColor: c("accent-focus") },
        [`&.is-changed ${frame}::before`]: { ...dirtyMark, background: c("accent-mark"), [onPhones]: { top: 10, bottom: 10 } },
      },
    },
  },
  MuiInputLabel: {
    defaultProps: { shrink: true },
    styleOverrides: {
      root: {
        ...small,
        position: "static",
        transform: "none",
        marginBottom: 4,
        color: c("muted"),
        "&.Mui-focused, &.Mui-error": { color: c("muted") },
        "&.Mui-disabled": { ...faded, color: c("muted") },
      },
      asterisk: { color: c("error") },
      standard: { fontSize: 13, lineHeight: "20px", marginBottom: 0, color: c("ink"), "&.Mui-focused": { color: c("ink") } },
    },
  },
  // Variant "standard": a row in the filter panel without a frame, with a divider below.
  MuiInput: {
    styleOverrides: {
      root: {
        marginTop: "0 !important",
        paddingBottom: 5,
        ...small,
        color: c("text"),
        "&::before, &:hover:not(.Mui-disabled)::before": { borderBottom: `1px solid ${c("line")}` },
        "&::after": { borderBottom: `1px solid ${c("accent-focus")}` },
        // Centred next to the label and the value, as in pickers.
        "& .MuiSelect-icon": { top: -11, right: 0 },
        "& .MuiSelect-icon ~ .MuiInputAdornment-root": { top: -3 },
      },
      input: { height: 16, padding: 0, "&:focus": { background: "none" }, "&::placeholder": { color: c("faint"), opacity: 1 } },
    },
  },
  MuiOutlinedInput: {
    defaultProps: { notched: false },
    styleOverrides: {
      root: fieldFrame,
      multiline: { minHeight: 72, padding: "6px 10px", alignItems: "flex-start", [onPhones]: { minHeight: 72 } },
      input: {
        height: 20,
        padding: "5px 0",
        "&::placeholder": { color: c("faint"), opacity: 1 },
        "&.Mui-disabled": { WebkitTextFillColor: "currentcolor" },
        "&[type=password]": { fontFamily: "system-ui, sans-serif", letterSpacing: ".08em" },
        "&[type=number]": { textAlign: "center", MozAppearance: "textfield" },
        "&::-webkit-inner-spin-button, &::-webkit-outer-spin-button": { WebkitAppearance: "none", margin: 0 },
      },
      notchedOutline: fieldOutline,
    },
  },
  MuiInputAdornment: {
    styleOverrides: {
      root: {
        height: "auto",
        maxHeight: "none",
        margin: 0,
        color: c("muted"),
        "& .MuiIconButton-root": {
          width: 24,
          height: 24,
          borderRadius: 4,
          "&.Mui-disabled": { color: c("muted"), opacity: 1 },
          // The frame grows with the buttons; the icons keep their position.
          [onPhones]: { width: 40, height: 38 },
        },
      },
      positionStart: { "& .MuiIconButton-root": { marginLeft: -6, [onPhones]: { marginLeft: -10 } } },
      positionEnd: {
        "& .MuiIconButton-root": { marginRight: -4, [onPhones]: { marginRight: -8 } },
        "& .MuiIconButton-root + .MuiIconButton-root": { marginLeft: 6 },
      },
    },
  },
  MuiSelect: {
    defaultProps: { IconComponent: ChevronDown16Regular },
    styleOverrides: {
      select: { minHeight: 20, paddingRight: "calc(22px + var(--_endAdornment, 0px)) !important", "&:focus": { background: "none" } },
      icon: { top: "calc(50% - 8px)", right: 8, width: 16, height: 16, "&, &.Mui-disabled": { color: c("muted") } },
    },
  },
  MuiFormHelperText: { styleOverrides: { root: { ...small, margin: "4px 0 0", "&.Mui-error": { color: c("error") } } } },
  MuiFormControlLabel: {
    styleOverrides: {
      root: {
        marginLeft: -8,
        marginRight: 0,
        "&.is-changed :is(.tick-box, .MuiSwitch-track)": ring(1),
        "&&.Mui-error .tick-box rect": { stroke: c("error-line") },
      },
      label: { "&, &.Mui-error": { color: c("text") }, "&.Mui-disabled": { ...faded, color: c("text") } },
    },
  },
  MuiCheckbox: {
    defaultProps: {
      icon: renderBox(),
      checkedIcon: renderBox({ mark: "checked" }),
      indeterminateIcon: renderBox({ mark: "indeterminate" }),
    },
    styleOverrides: { root: toggleStyles },
  },
  MuiRadio: {
    defaultProps: { icon: renderBox({ isRound: true }), checkedIcon: renderBox({ mark: "selected", isRound: true }) },
    styleOverrides: { root: { ...toggleStyles, "& svg": { borderRadius: "8px !important" } } },
  },
  MuiSwitch: {
    styleOverrides: {
      root: { width: 28, height: 16, padding: 0, margin: 8, overflow: "visible" },
      track: { borderRadius: 8, opacity: 1, background: c("control") },
      thumb: { width: 12, height: 12, boxShadow: "none", background: "#fff" },
      switchBase: {
        padding: 2,
        "&.Mui-checked": { transform: "translateX(12px)", "& + .MuiSwitch-track": { opacity: 1, background: c("accent") } },
        "&.Mui-focusVisible": { outline: 0, "& + .MuiSwitch-track": ring(2) },
        "&.Mui-disabled + .MuiSwitch-track": faded,
      },
      input: { top: "calc(50% - 12px)", height: 24, [onPhones]: touchTarget },
    },
  },
};
