/*
 * Shows the current view on a button and the available views in a menu. The caller owns the
 * current view, while this component keeps only the menu's anchor, which is null when the menu is
 * closed. In narrow windows, the button shows the view's icon in place of its caption. Choosing an
 * item reports the view to the caller, and the same click closes the menu.
 */
import { Checkmark16Regular, ChevronDown16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

/**
 * `value` is also the React key and the last part of the translation key, so it has to be unique
 * and needs a caption under `core:components.view`.
 */
type View = { value: string; icon?: IconComponent };

type ViewSwitcherProps = {
  /** Read once, because permissions do not change while the page is open. */
  list: View[];
  currentView: string;
  handleChangeView: (view: string) => void;
  /** Updates the order for the selected view. */
  handleUpdateOrder?: (view: string) => void;
  tooltip?: string;
};

/** Icon for narrow windows. */
const NarrowIcon = ({ icon: Icon }: { icon: IconComponent }) => (
  <span className="flex text-muted md:hidden">
    <Icon fontSize={20} />
  </span>
);

/** Switches between the views of a page. */
export function ViewSwitcher({ list, currentView, handleChangeView, handleUpdateOrder, tooltip }: ViewSwitcherProps) {
  const { t } = useTranslation("core");
  // Without a setter, the first list stays in use until the component is mounted again, even if
  // the prop changes.
  const [views] = useState(list);
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  // The caption is also part of the button's `aria-label`, so the view keeps its name where the
  // visible caption is hidden. Without a tooltip, `trim` removes the leading space.
  const captionOf = (view: string) => t(`core:components.view.${view}`);
  // Undefined if the view has no icon or is not in the list. The caption then stays visible in
  // narrow windows, so that the button is not left with just its chevron.
  const Icon = views.find(({ value }) => value === currentView)?.icon;

  // Does not close the menu itself: the click bubbles up to the Menu, whose `onClick` clears the
  // anchor. The view is changed before its order is updated. Choosing the current view again calls
  // both handlers too.
  function selectView(view: string) {
    handleChangeView(view);
    handleUpdateOrder?.(view);
  }
  return (
    <>
      <ClampedTooltip title={tooltip}>
        <Button
          variant="outlined"
          aria-haspopup="menu"
          aria-expanded={!!anchor}
          aria-label={`${tooltip ?? ""} ${captionOf(currentView)}`.trim()}
          onClick={({ currentTarget }) => setAnchor(currentTarget)}
          className="gap-1.5 max-md:px-2"
        >
          {Icon && <NarrowIcon icon={Icon} />}
          <span className={Icon ? "max-md:hidden" : ""}>{captionOf(currentView)}</span>
          <ChevronDown16Regular className={`transition-transform duration-120 ${anchor ? "rotate-180" : ""}`} />
        </Button>
      </ClampedTooltip>
      <Menu
        open={!!anchor}
        anchorEl={anchor}
        onClose={() => setAnchor(null)}
        onClick={() => setAnchor(null)}
        slotProps={{ paper: { className: "mt-1" } }}
      >
        {views.map(({ value, icon: ViewIcon }) => (
          <MenuItem key={value} selected={value === currentView} onClick={() => selectView(value)} className="gap-2.5">
            {ViewIcon && <NarrowIcon icon={ViewIcon} />}
            <span className="flex-1">{captionOf(value)}</span>
            {value === currentView && <Checkmark16Regular className="text-accent-ink" />}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
