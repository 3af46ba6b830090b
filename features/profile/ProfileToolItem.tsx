import IconButton from "@mui/material/IconButton";
import { Suspense, useEffect, useState } from "react";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { useProfile } from "./hooks.ts";

const ProfilePopover = lazyNamed(() => import("./ProfilePopover.tsx"), "ProfilePopover");
loadWhenIdle(ProfilePopover.preload);

/** Shows the avatar of the signed-in user, which opens a menu with links to the profile and the sign-out. */
export function ProfileToolItem() {
  const translate = useMenuText();
  const { data, load } = useProfile();
  // the menu is not rendered until it is opened for the first time
  const [popover, setPopover] = useState<{ anchor?: HTMLElement }>();
  useEffect(() => {
    if (!data) void load({ isComplete: false });
  }, [data, load]);

  const label = data?.name.replace(/\s+/g, " ").trim() || translate("profile:helmet");
  return (
    <>
      <ClampedTooltip title={label}>
        <IconButton
          aria-label={label}
          aria-haspopup="dialog"
          aria-expanded={!!popover?.anchor}
          className="rounded-full max-md:size-10"
          onClick={(event) => setPopover({ anchor: event.currentTarget })}
        >
          <InitialsAvatar text={data?.name} fileId={data?.avatar} className="size-8 text-xs" />
        </IconButton>
      </ClampedTooltip>
      <Suspense>{popover && <ProfilePopover {...popover} label={label} onClose={() => setPopover({})} />}</Suspense>
    </>
  );
}
