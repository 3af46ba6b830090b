// Colours are CSS variables, so only the class "dark" on <html> differs between the themes.
import { createTheme, type ThemeOptions } from "@mui/material/styles";
import { matchScreen } from "./matchScreen.ts";
import { fieldComponents } from "./fields.tsx";
import { alertComponents } from "./alerts.tsx";
import { pickerComponents } from "./pickers.ts";
import { cssVar, overlayStyle, onPhones, smallText } from "./values.ts";

/**
 * Extends MUI's types only and has no effect at run time. Without it, TypeScript would reject
 * "2xl" as a breakpoint, both in the theme options below and wherever styles refer to it. The
 * width itself comes from `breakpoints`, so a new name has to be added in both places.
 */
declare module "@mui/material/styles" {
  // Has to keep this name, because TypeScript merges it with the interface that MUI declares for
  // this purpose. `true` adds a name to the built-in ones, which stay available.
  interface BreakpointOverrides {
    "2xl": true;
  }
}

/** Shared by MUI's theme and the utility classes. */
export const breakpoints = { xs: 0, sm: 576, md: 768, lg: 992, xl: 1200, "2xl": 1280 };

/**
 * Focus ring for everything built on MUI's `ButtonBase`, shown when the class for keyboard focus
 * is set. It is needed because the ripple, which is MUI's usual sign of focus, is turned off
 * below. Components that show focus in another way have to remove it with `outline: 0`: menu items
 * use a background, while checkboxes and radio buttons draw a ring around their box only.
 */
const ring = { outline: `2px solid ${cssVar("accent-focus")}`, outlineOffset: 2 };
/**
 * Dims the whole control, so the rules that spread it also restore the normal colours; otherwise
 * MUI's grey for disabled controls would be dimmed as well. Loading buttons are disabled too, but
 * opacity would also fade the indicator inside them. Outlined and text buttons therefore exclude
 * the loading class, and contained ones set the opacity back to 1 and hide their text. That rule
 * is as specific as the disabled one and has to stay after it.
 */
const disabledStyle = { opacity: 0.42 };
/** Closing overlays ignore clicks, which would otherwise count twice or reach the page below. */
const closingStyle = { "&[aria-hidden=true] > .MuiPaper-root": { pointerEvents: "none" } } as const;
/**
 * The palette holds CSS variables, which JavaScript cannot mix or lighten; `nativeColor` leaves
 * such calculations to the browser. Spacing counts in steps of 4 pixels, so 2 means 8. The
 * component groups are spread into one object, where a repeated key replaces the whole earlier
 * entry instead of merging with it, so keep each component in one place. `matchMedia` is looked up
 * once, when the module loads, and stays undefined outside browsers. Small buttons are 32 pixels
 * high on phones, but their `::after` extends the touch area to 32 + 2 × 5 = 42.
 */
const options: ThemeOptions = {
  cssVariables: { nativeColor: true },
  palette: {
    background: { default: cssVar("canvas"), paper: cssVar("surface") },
    text: { primary: cssVar("ink"), secondary: cssVar("muted"), disabled: cssVar("faint") },
    divider: cssVar("line"),
    primary: { main: cssVar("accent"), dark: cssVar("accent-hover"), light: cssVar("accent-soft"), contrastText: cssVar("on-accent") },
    error: { main: cssVar("error-fill"), contrastText: cssVar("on-accent") },
    warning: { main: cssVar("warning") },
    success: { main: cssVar("success") },
    info: { main: cssVar("info") },
    action: { active: cssVar("muted"), hover: cssVar("hover"), selected: cssVar("accent-soft") },
  },
  breakpoints: { values: breakpoints },
  spacing: 4,
  shape: { borderRadius: 6 },
  typography: {
    fontFamily: cssVar("font"),
    fontSize: 13,
    fontWeightRegular: 500,
    fontWeightMedium: 600,
    fontWeightBold: 700,
    h5: { fontSize: 20, lineHeight: "28px", fontWeight: 700, letterSpacing: "-.022em" },
    h6: { fontSize: 16, lineHeight: "24px", fontWeight: 700, letterSpacing: "-.015em" },
    subtitle1: { fontSize: 14, lineHeight: "20px", fontWeight: 600, letterSpacing: "-.01em" },
    subtitle2: { ...smallText, fontWeight: 600 },
    body1: { fontSize: 13, lineHeight: "20px", letterSpacing: "-.003em" },
    body2: { fontSize: 13, lineHeight: "20px", letterSpacing: "-.003em" },
    caption: { ...smallText, letterSpacing: "-.003em" },
    button: { fontSize: 13, lineHeight: "20px", fontWeight: 600, letterSpacing: "-.003em", textTransform: "none" },
  },
  components: {
    MuiUseMediaQuery: { defaultProps: { matchMedia: "matchMedia" in globalThis ? matchScreen : undefined } },
    MuiButtonBase: { defaultProps: { disableRipple: true }, styleOverrides: { root: { "&.Mui-focusVisible": ring } } },
    MuiButton: {
      defaultProps: { disableElevation: true },
      styleOverrides: {
        root: {
          minWidth: 0,
          height: 32,
          padding: "0 12px",
          transition: "background-color 80ms linear, border-color 80ms linear, color 80ms linear",
          [onPhones]: { height: 40 },
        },
        sizeSmall: {
          height: 28,
          padding: "0 10px",
          fontSize: 12,
          [onPhones]: { height: 32, "&::after": { content: '""', position: "absolute", inset: "-5px 0" } },
        },
        sizeLarge: { height: 40, padding: "0 16px", fontSize: 14 },
        outlined: {
          background: cssVar("surface"),
          borderColor: cssVar("edge"),
          color: cssVar("text"),
          "&:hover": { background: cssVar("surface"), borderColor: cssVar("control-hover"), color: cssVar("ink") },
          "&.Mui-disabled:not(.MuiButton-loading)": { ...disabledStyle, borderColor: cssVar("edge"), color: cssVar("text") },
        },
        contained: {
          "&.Mui-disabled": { ...disabledStyle, background: cssVar("accent"), color: cssVar("on-accent") },
          "&.MuiButton-loading": { opacity: 1, color: "transparent" },
        },
        loadingIndicator: { color: cssVar("on-accent") },
        text: {
          color: cssVar("accent-ink"),
          "&:hover": { background: cssVar("accent-soft") },
          "&.Mui-disabled:not(.MuiButton-loading)": { ...disabledStyle, color: cssVar("accent-ink") },
        },
      },
      // Buttons such as "Cancel" have the colour "error", which outlined ones only show on hover.
      variants: [
        {
          props: { variant: "outlined", color: "error" },
          style: { "&:hover": { borderColor: cssVar("error-line"), color: cssVar("error") } },
        },
        { props: { variant: "contained", color: "error" }, style: { "&.Mui-disabled": { background: cssVar("error-fill") } } },
      ],
    },
    MuiIconButton: {
      styleOverrides: {
        root: {
          width: 32,
          height: 32,
          padding: 0,
          borderRadius: 6,
          color: cssVar("muted"),
          [onPhones]: { width: 40, height: 40 },
          "&:hover": { background: cssVar("hover"), color: cssVar("ink") },
          "&.Mui-disabled": { ...disabledStyle, color: cssVar("muted") },
        },
      },
    },
    MuiPaper: { defaultProps: { elevation: 0 }, styleOverrides: { root: { backgroundImage: "none" } } },
    MuiCard: { styleOverrides: { root: { border: `1px solid ${cssVar("line")}`, borderRadius: 8 } } },
    ...fieldComponents,
    ...pickerComponents,
    ...alertComponents,
    MuiTableCell: {
      styleOverrides: {
        root: { height: 44, padding: "0 12px", borderColor: cssVar("line-soft"), color: cssVar("text") },
        head: { height: 32, background: cssVar("sunken"), ...smallText, fontWeight: 600, color: cssVar("muted") },
      },
    },
    MuiTabs: {
      styleOverrides: {
        root: { minHeight: 36, [onPhones]: { minHeight: 40 } },
        indicator: { pointerEvents: "none", height: 3, borderRadius: "3px 3px 0 0", background: cssVar("accent-mark") },
      },
    },
    MuiTab: {
      styleOverrides: {
        root: {
          minWidth: 0,
          minHeight: 36,
          padding: "0 10px",
          [onPhones]: { minWidth: 40, minHeight: 40 },
          "&.Mui-selected": { color: cssVar("accent-ink") },
        },
      },
    },
    MuiChip: { styleOverrides: { root: { height: 20, borderRadius: 4, ...smallText } } },
    MuiPopover: { styleOverrides: { root: closingStyle, paper: { ...overlayStyle, borderRadius: 8 } } },
    MuiDrawer: { styleOverrides: { root: closingStyle } },
    MuiMenu: { styleOverrides: { paper: { ...overlayStyle, borderRadius: 8, minWidth: 192 }, list: { padding: 4 } } },
    MuiMenuItem: {
      styleOverrides: {
        root: {
          height: 32,
          padding: "0 8px",
          borderRadius: 6,
          fontSize: 13,
          color: cssVar("text"),
          "&.Mui-selected": { background: "none", fontWeight: 600, color: cssVar("ink") },
          "&:hover, &.Mui-focusVisible, &.Mui-selected:hover, &.Mui-selected.Mui-focusVisible": {
            background: cssVar("menu-hover"),
            color: cssVar("ink"),
            outline: 0,
          },
        },
      },
    },
    MuiDialog: {
      styleOverrides: {
        paper: { ...overlayStyle, borderRadius: 12 },
        paperWidthSm: { maxWidth: 480 },
        paperFullScreen: { border: 0, borderRadius: 0 },
      },
    },
    MuiDialogActions: { styleOverrides: { root: { padding: "12px 16px", borderTop: `1px solid ${cssVar("line-raised")}` } } },
    MuiBackdrop: { styleOverrides: { root: { background: cssVar("scrim") }, invisible: { background: "none" } } },
    MuiTooltip: {
      styleOverrides: {
        tooltip: { ...smallText, padding: "6px 10px", background: cssVar("tip"), color: cssVar("tip-text"), boxShadow: cssVar("e-float") },
      },
    },
  },
};

/** Creates the theme, with the texts of MUI components in a language. */
export const createAppTheme = (locale: object = {}) => createTheme(options, locale);
