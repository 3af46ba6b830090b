/*
 * Supplies a Material UI checkbox as the control that `ToggleField` renders.
 */
import Checkbox from "@mui/material/Checkbox";
import { ToggleField, type ToggleFieldProps } from "./ToggleField.tsx";

export const CheckboxField = (props: ToggleFieldProps) => <ToggleField {...props} renderControl={(control) => <Checkbox {...control} />} />;
