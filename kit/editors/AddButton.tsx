import { Add16Regular } from "@fluentui/react-icons";
import Button, { type ButtonProps } from "@mui/material/Button";

const size = "h-10 sm:h-9";

/** What adds an entry to a list is as wide as the list, and dashed, since something is still to come there. */
export const addButtonProps: ButtonProps = {
  fullWidth: true,
  startIcon: <Add16Regular />,
  className: `${size} border border-dashed border-control hover:border-accent-focus`,
};

/** Whether somebody has just pressed such a button, and goes on in what it added. */
export const isAdding = () => !!document.activeElement?.matches("[data-adds]");

export const AddButton = ({ isDashed = true, className = "", ...props }: ButtonProps & { isDashed?: boolean }) => (
  <Button data-adds {...addButtonProps} {...props} className={`${isDashed ? addButtonProps.className : size} ${className}`} />
);
