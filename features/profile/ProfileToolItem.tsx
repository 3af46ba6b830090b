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
  const say = useMenuText();
  const { data, load } = useProfile();
  // the menu is not rendered until it is opened for the first time
  const [opened, setOpened] = useState<{ anchor?: HTMLElement }>();
  useEffect(() => void (data ?? load({ isWhole: false })), [data, load]);

  const label = data?.name.replace(/\s+/g, " ").trim() || say("profile:helmet");
  return (
    <>
      <ClampedTooltip title={label}>
        <IconButton
          aria-label={label}
          aria-haspopup="dialog"
          aria-expanded={!!opened?.anchor}
          className="rounded-full max-md:size-10"
          onClick={(event) => setOpened({ anchor: event.currentTarget })}
        >
          <InitialsAvatar text={data?.name} fileId={data?.avatar} className="size-8 text-xs" />
        </IconButton>
      </ClampedTooltip>
      <Suspense>{opened && <ProfilePopover {...opened} label={label} onClose={() => setOpened({})} />}</Suspense>
    </>
  );
}
