import IconButton from "@mui/material/IconButton";
import { Suspense, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { useProfile } from "./hooks.ts";

const loadMenu = () => import("./ProfileMenu.tsx");
const ProfileMenu = lazyNamed(loadMenu, "ProfileMenu");

/** The signed-in user in the corner of every page: who it is, the way to the own profile, and the way out. */
export function ProfileToolItem() {
  const { t } = useTranslation("profile");
  const { data, load } = useProfile();
  const [anchor, setAnchor] = useState<HTMLElement>();
  const wasOpen = useWasOpen(!!anchor);
  useEffect(() => void (data ?? load()), [data, load]);
  useEffect(() => loadWhenIdle(loadMenu), []);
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
      <Suspense>{wasOpen && <ProfileMenu label={label} anchor={anchor} onClose={() => setAnchor(undefined)} />}</Suspense>
    </>
  );
}
