import { PersonRegular, SignOutRegular } from "@fluentui/react-icons";
import Divider from "@mui/material/Divider";
import IconButton from "@mui/material/IconButton";
import MenuItem from "@mui/material/MenuItem";
import MenuList from "@mui/material/MenuList";
import Popover from "@mui/material/Popover";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

import { useProfile } from "./hooks.ts";

/** The signed-in user in the corner of every page: who it is, the way to the own profile, and the way out. */
export function ProfileToolItem() {
  const { t } = useTranslation("profile");
  const { data, load } = useProfile();
  const [anchor, setAnchor] = useState<HTMLElement>();
  useEffect(() => void (data ?? load({ isWhole: false })), [data, load]);

  const close = () => setAnchor(undefined);
  const label = data?.name.trim() || t("profile:helmet");
  return (
    <>
      <ClampedTooltip title={label}>
        <IconButton
          aria-label={label}
          aria-haspopup="dialog"
          aria-expanded={!!anchor}
          className="rounded-full max-md:size-10"
          onClick={(event) => setAnchor(event.currentTarget)}
        >
          <InitialsAvatar text={data?.name} fileId={data?.avatar} className="size-8 text-xs" />
        </IconButton>
      </ClampedTooltip>
      <Popover
        open={!!anchor}
        anchorEl={anchor}
        anchorOrigin={{ vertical: "bottom", horizontal: "right" }}
        transformOrigin={{ vertical: "top", horizontal: "right" }}
        onClose={close}
        onClick={close}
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
    </>
  );
}

export function ProfileToolsItemMenu() {
  const { t } = useTranslation("profile");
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
