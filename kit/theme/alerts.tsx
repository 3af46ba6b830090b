/*
 * Gives MUI alerts their icons through default props and their colours through a style function,
 * with the severity as the key to both.
 */
import { ErrorCircleRegular, InfoRegular, CheckmarkCircleRegular, WarningRegular } from "@fluentui/react-icons";
import type { ThemeOptions } from "@mui/material/styles";
import { cssVar } from "./values.ts";

/** Alerts inside a page: a tinted background and a coloured icon. */
export const alertComponents: ThemeOptions["components"] = {
  MuiAlert: {
    defaultProps: {
      iconMapping: {
        error: <ErrorCircleRegular fontSize={16} />,
        warning: <WarningRegular fontSize={16} />,
        success: <CheckmarkCircleRegular fontSize={16} />,
        info: <InfoRegular fontSize={16} />,
      },
    },
    styleOverrides: {
      // For "warning", the background is the variable "warning-soft" and the icon has the colour
      // "warning", so each severity needs both variables.
      root: ({ ownerState: { severity = "success" } }) => ({
        gap: 8,
        padding: "7px 12px",
        background: cssVar(`${severity}-soft`),
        color: cssVar("text"),
        "& .MuiAlert-icon": { margin: 0, padding: "2px 0", opacity: 1, color: cssVar(severity) },
      }),
      message: { padding: 0, overflowWrap: "anywhere" },
    },
  },
};
