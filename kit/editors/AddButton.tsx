import { Add16Regular } from "@fluentui/react-icons";
import Button, { type ButtonProps } from "@mui/material/Button";

const dashed = "border border-dashed border-control hover:border-accent-focus";

/** Adds an entry to a list: as wide as the list, and dashed, since something is still to come there. */
export const AddButton = ({ isDashed = true, className = "", ...props }: ButtonProps & { isDashed?: boolean }) => (
  <Button fullWidth startIcon={<Add16Regular />} {...props} className={`h-10 sm:h-9 ${isDashed ? dashed : ""} ${className}`} />
);
