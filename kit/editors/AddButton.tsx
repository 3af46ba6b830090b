import { Add16Regular } from "@fluentui/react-icons";
import Button, { type ButtonProps } from "@mui/material/Button";

/** Adds an entry to a list: as wide as the list, and dashed, since something is still to come there. */
export const AddButton = ({ className = "", ...props }: ButtonProps) => (
  <Button
    fullWidth
    startIcon={<Add16Regular />}
    {...props}
    className={`h-10 border border-dashed border-control sm:h-9 hover:border-accent-focus ${className}`}
  />
);
