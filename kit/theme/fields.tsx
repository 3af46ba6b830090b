// Styles of all fields in all states. Fields only set their state: disabled, read-only, error, or changed
// (the class "is-changed").
import { ChevronDown16Regular } from "@fluentui/react-icons";
import type { ThemeOptions } from "@mui/material/styles";
import { cssVar, onPhones, smallText } from "./values.ts";

/**
 * Coordinates are pixels of the 16 by 16 svg in `renderBox`, which has no `viewBox`. No colours
 * are given here: `toggleStyles` sets a stroke for paths and a fill for circles, so a mark made of
 * another element would also need a rule there. The keys double as the type of the `mark`
 * parameter.
 */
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

/**
 * Matches the border element of both text fields and pickers, so that each state needs one rule
 * for the two. Hover, focus and error select it through a single `&`. The read-only rule in
 * `fieldFrame` doubles the `&` to be more specific than these, so a read-only field keeps its
 * quiet border while it is hovered, focused or invalid.
 */
const outline = ":is(.MuiOutlinedInput-notchedOutline, .MuiPickersOutlinedInput-notchedOutline)";
/**
 * The box around the input, again for both kinds of field. It is needed where the state is a class
 * on the surrounding form control, such as "is-changed", rather than on the box itself.
 */
const frame = ":is(.MuiOutlinedInput-root, .MuiPickersOutlinedInput-root)";
/**
 * Opacity applies to everything inside an element, so use this on one element only: nested twice,
 * it would leave 0.45 × 0.45, about 0.2. Rules that spread it into fields and labels also repeat
 * the normal colour, because MUI's own disabled colour would otherwise be dimmed on top.
 */
const faded = { opacity: 0.45 };
/**
 * An outline takes no space, so a control does not move when the ring appears. Keyboard focus uses
 * a width of 2 and a changed value a width of 1.
 */
const ring = (width: number) => ({ outline: `${width}px solid ${cssVar("accent-focus")}`, outlineOffset: 2 });
/**
 * Bar at the left edge of a changed field, drawn as a pseudo-element, which needs `content` to
 * appear at all. It starts one pixel outside the box, and in a field 32 pixels high it is 32 − 7 −
 * 7 = 18 pixels tall. The colour is added where it is used, as are the larger distances for the
 * taller fields on phones.
 */
const dirtyMark = { content: '""', position: "absolute", left: -1, top: 7, bottom: 7, width: 4, borderRadius: "0 4px 4px 0" };

/** Common frame of text, select and date fields. */
export const fieldFrame = {
  minHeight: 32,
  padding: "0 8px 0 10px",
  gap: 6,
  background: cssVar("field"),
  color: cssVar("ink"),
  letterSpacing: "-.003em",
  [`&:hover ${outline}`]: { borderColor: cssVar("control-hover") },
  "&.Mui-focused": { boxShadow: `0 0 0 3px ${cssVar("ring")}` },
  [`&.Mui-focused ${outline}`]: { border: `1px solid ${cssVar("accent-focus")}` },
  "&.Mui-focused .MuiSelect-icon": { color: cssVar("accent-ink") },
  [`&.Mui-error ${outline}`]: { borderColor: cssVar("error-line") },
  "&.Mui-error.Mui-focused": { boxShadow: `0 0 0 3px ${cssVar("error-ring")}` },
  "&.Mui-error :is(.MuiSelect-icon, .MuiInputAdornment-positionEnd > svg, [data-mui-picker-open-button])": { color: cssVar("error") },
  "&.Mui-disabled": { ...faded, color: cssVar("ink") },
  [`&.Mui-disabled ${outline}`]: { borderColor: cssVar("control") },
  "&.Mui-readOnly": { background: cssVar("sunken") },
  [`&&.Mui-readOnly ${outline}`]: { borderColor: cssVar("line") },
  // Overrides the icons' own styles, which are outside the CSS layers.
  "&.Mui-readOnly :is(.MuiSelect-icon, .MuiInputAdornment-positionEnd, .MuiInputAdornment-root button)": { display: "none !important" },
  [onPhones]: { minHeight: 40, fontSize: 16 },
};
/**
 * MUI places the outline a little above the box to make room for a label within the border. Labels
 * are static here, so the outline starts at the top of the box and its legend is hidden. Pickers
 * share this style, and `fieldFrame` changes the border colour for each state.
 */
export const fieldOutline = {
  top: 0,
  borderColor: cssVar("control"),
  transition: "border-color 80ms linear",
  "& legend": { display: "none" },
};

/** Larger touch target. */
const touchTarget = { top: "calc(50% - 20px)", height: 40 };

/**
 * Shared by checkboxes and radio buttons. The icon of 16 pixels and the padding make 32 pixels; on
 * phones the invisible input is 40 pixels wide and starts at −4, so it extends equally on both
 * sides. The hover rule has to repeat `.is-on rect`: the plain `rect` rule on hover is as specific
 * as the normal one for ticked boxes and comes later, so it would replace their accent stroke.
 * Focus is drawn around the box, not around the padding.
 */
const toggleStyles = {
  padding: 8,
  "& input": { [onPhones]: { ...touchTarget, left: -4, width: 40 } },
  "& .tick-box": { flex: "none", borderRadius: 4, "& rect": { fill: cssVar("field"), stroke: cssVar("control") } },
  "& path": { stroke: cssVar("on-accent") },
  "& circle": { fill: cssVar("on-accent") },
  "& .is-on rect": { fill: cssVar("accent"), stroke: cssVar("accent-focus") },
  "&:hover": {
    background: "none",
    "& rect": { stroke: cssVar("control-hover") },
    "& .is-on rect": { fill: cssVar("accent-hover"), stroke: cssVar("accent-hover") },
  },
  "&.Mui-focusVisible": { outline: 0, "& .tick-box": ring(2) },
  "&.Mui-disabled": faded,
};

/**
 * Labels stand above the field rather than in its border, hence `shrink`, the static position and
 * `notched: false`. Disabled inputs get `currentcolor` because MUI sets a text fill colour, which
 * wins over `color`. The thumb of a switch travels 28 − 2 × 2 − 12 = 12 pixels, so `translateX`
 * has to follow any change of width, padding or thumb. Radio buttons round their svg with
 * `!important`, since the `.tick-box` rule with a radius of 4 is more specific; the radius shapes
 * the focus ring.
 */
export const fieldComponents: ThemeOptions["components"] = {
  MuiTextField: { defaultProps: { size: "small", fullWidth: true } },
  MuiFormControl: {
    styleOverrides: {
      root: {
        [`&.is-changed ${frame} ${outline}`]: { borderColor: cssVar("accent-focus") },
        [`&.is-changed ${frame}::before`]: { ...dirtyMark, background: cssVar("accent-mark"), [onPhones]: { top: 10, bottom: 10 } },
      },
    },
  },
  MuiInputLabel: {
    defaultProps: { shrink: true },
    styleOverrides: {
      root: {
        ...smallText,
        position: "static",
        transform: "none",
        marginBottom: 4,
        color: cssVar("muted"),
        "&.Mui-focused, &.Mui-error": { color: cssVar("muted") },
        "&.Mui-disabled": { ...faded, color: cssVar("muted") },
      },
      asterisk: { color: cssVar("error") },
      standard: { fontSize: 13, lineHeight: "20px", marginBottom: 0, color: cssVar("ink"), "&.Mui-focused": { color: cssVar("ink") } },
    },
  },
  // Variant "standard": a row in the filter panel without a frame, with a divider below.
  MuiInput: {
    styleOverrides: {
      root: {
        marginTop: "0 !important",
        paddingBottom: 5,
        ...smallText,
        color: cssVar("text"),
        "&::before, &:hover:not(.Mui-disabled)::before": { borderBottom: `1px solid ${cssVar("line")}` },
        "&::after": { borderBottom: `1px solid ${cssVar("accent-focus")}` },
        // Centred next to the label and the value, as in pickers.
        "& .MuiSelect-icon": { top: -11, right: 0 },
        "& .MuiSelect-icon ~ .MuiInputAdornment-root": { top: -3 },
      },
      input: { height: 16, padding: 0, "&:focus": { background: "none" }, "&::placeholder": { color: cssVar("faint"), opacity: 1 } },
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
        "&::placeholder": { color: cssVar("faint"), opacity: 1 },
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
        color: cssVar("muted"),
        "& .MuiIconButton-root": {
          width: 24,
          height: 24,
          borderRadius: 4,
          "&.Mui-disabled": { color: cssVar("muted"), opacity: 1 },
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
      icon: { top: "calc(50% - 8px)", right: 8, width: 16, height: 16, "&, &.Mui-disabled": { color: cssVar("muted") } },
    },
  },
  MuiFormHelperText: { styleOverrides: { root: { ...smallText, margin: "4px 0 0", "&.Mui-error": { color: cssVar("error") } } } },
  MuiFormControlLabel: {
    styleOverrides: {
      root: {
        marginLeft: -8,
        marginRight: 0,
        "&.is-changed :is(.tick-box, .MuiSwitch-track)": ring(1),
        "&&.Mui-error .tick-box rect": { stroke: cssVar("error-line") },
      },
      label: { "&, &.Mui-error": { color: cssVar("text") }, "&.Mui-disabled": { ...faded, color: cssVar("text") } },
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
      track: { borderRadius: 8, opacity: 1, background: cssVar("control") },
      thumb: { width: 12, height: 12, boxShadow: "none", background: "#fff" },
      switchBase: {
        padding: 2,
        "&.Mui-checked": { transform: "translateX(12px)", "& + .MuiSwitch-track": { opacity: 1, background: cssVar("accent") } },
        "&.Mui-focusVisible": { outline: 0, "& + .MuiSwitch-track": ring(2) },
        "&.Mui-disabled + .MuiSwitch-track": faded,
      },
      input: { top: "calc(50% - 12px)", height: 24, [onPhones]: touchTarget },
    },
  },
};
