import { Add16Regular } from "@fluentui/react-icons";
import Button, { type ButtonProps } from "@mui/material/Button";

const size = "h-10 sm:h-9";

/** Props of buttons that add an entry: as wide as the list, with a dashed border. */
export const addButtonProps: ButtonProps = {
  fullWidth: true,
  startIcon: <Add16Regular />,
  className: `${size} border border-dashed border-control hover:border-accent-focus`,
};

/** Checks whether an add button has the focus. If so, the new entry takes it over. */
export const isAddButtonFocused = () => !!document.activeElement?.matches("[data-adds]");

export const AddButton = ({ isDashed = true, className = "", ...props }: ButtonProps & { isDashed?: boolean }) => (
  <Button data-adds {...addButtonProps} {...props} className={`${isDashed ? addButtonProps.className : size} ${className}`} />
);
