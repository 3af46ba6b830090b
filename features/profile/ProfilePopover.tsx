/*
 * Renders the account menu in two layers: a popover that handles position and closing, and the
 * content, which reads the profile and the session itself. The popover holds no state, so whoever
 * renders it decides through `anchor` whether it is open.
 */
import { PersonRegular, SignOutRegular } from "@fluentui/react-icons";
import Divider from "@mui/material/Divider";
import MenuItem from "@mui/material/MenuItem";
import MenuList from "@mui/material/MenuList";
import Popover from "@mui/material/Popover";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { useProfile } from "./hooks.ts";

/**
 * Without an `anchor` the popover is closed. `ProfileToolItem` drops only the anchor on closing
 * and keeps the component mounted, so the closing transition can still run.
 */
type ProfilePopoverProps = { anchor?: HTMLElement; label: string; onClose: () => void };

/**
 * `onClose` is also the click handler of the whole popover. Clicks inside bubble up to it, so
 * choosing the profile link or the sign-out closes the menu without either item having to do so.
 */
export const ProfilePopover = ({ anchor, label, onClose }: ProfilePopoverProps) => (
  <Popover
    open={!!anchor}
    anchorEl={anchor}
    anchorOrigin={{ vertical: "bottom", horizontal: "right" }}
    transformOrigin={{ vertical: "top", horizontal: "right" }}
    onClose={onClose}
    onClick={onClose}
    slotProps={{
      paper: {
        role: "dialog",
        "aria-label": label,
        className: "mt-1 w-60 rounded-lg border border-line-raised bg-raised shadow-float",
      },
    }}
  >
    <ProfileToolsItemMenu />
  </Popover>
);

export function ProfileToolsItemMenu() {
  const { t } = useTranslation("profile");
  // The record may not be loaded yet, in which case the name and email lines stay empty while the
  // menu items already work.
  const { data } = useProfile();
  const { logout } = useAuth();
  const texts = "profile:components.mainToolsMenu.menuItemLabel";
  return (
    <>
      <div className="border-b border-line-raised px-3 py-2.5">
        <p className="truncate font-semibold text-ink">{data?.name}</p>
        <p className="truncate text-xs text-muted">{data?.email}</p>
      </div>
      <MenuList autoFocusItem className="p-1">
        <MenuItem component={Link} to="/profile" className="gap-2.5 font-semibold text-ink">
          <PersonRegular fontSize={20} className="text-muted" />
          {t(`${texts}.profile`)}
        </MenuItem>
        <Divider component="li" className="-mx-1! my-1! border-line-raised" />
        <MenuItem onClick={logout} className="gap-2.5 font-semibold text-error">
          <SignOutRegular fontSize={20} />
          {t(`${texts}.exitApp`)}
        </MenuItem>
      </MenuList>
    </>
  );
}
