/*
 * Draws a toggle field as a MUI switch, with the info color unless the caller chooses another.
 */
import Switch, { type SwitchProps } from "@mui/material/Switch";
import { ToggleField, type ToggleFieldProps } from "./ToggleField.tsx";

export const SwitchField = ({ color = "info", ...props }: ToggleFieldProps & { color?: SwitchProps["color"] }) => (
  <ToggleField {...props} renderControl={(control) => <Switch {...control} color={color} />} />
);
