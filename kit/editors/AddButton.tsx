import { Add16Regular } from "@fluentui/react-icons";
import Button, { type ButtonProps } from "@mui/material/Button";

const size = "h-10 sm:h-9";

/** What adds an entry to a list is as wide as the list, and dashed, since something is still to come there. */
export const addButtonLook: ButtonProps = {
  fullWidth: true,
  startIcon: <Add16Regular />,
  className: `${size} border border-dashed border-control hover:border-accent-focus`,
};

export const AddButton = ({ isDashed = true, className = "", ...props }: ButtonProps & { isDashed?: boolean }) => (
  <Button {...addButtonLook} {...props} className={`${isDashed ? addButtonLook.className : size} ${className}`} />
);
