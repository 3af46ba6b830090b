import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { use, useEffect } from "react";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { useLatest } from "../select/useLatest.ts";

/** Makes the browser's Back button close a dialog or drawer on phones, where these cover the page. */
export function useCloseOnBack(isOpen: boolean, close: () => void) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { registerOverlay } = use(NavigationBlockContext);
  const latest = useLatest(close);
  const isCovering = isPhone && isOpen;
  useEffect(() => (isCovering ? registerOverlay(() => latest.current()) : undefined), [isCovering, registerOverlay, latest]);
}
