/*
 * Full-screen button whose state is read from the document instead of being stored, so it also
 * follows changes made outside the button, such as leaving with Escape.
 */
import { FullScreenMaximizeRegular, FullScreenMinimizeRegular } from "@fluentui/react-icons";
import { useSyncExternalStore } from "react";
import { useTranslation } from "react-i18next";
import { noop } from "#core/requests/errors.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

/**
 * Defined outside the component to keep its identity; a new function on each render would make
 * React subscribe again.
 */
function subscribeToFullScreen(listener: () => void) {
  document.addEventListener("fullscreenchange", listener);
  return () => document.removeEventListener("fullscreenchange", listener);
}

export function FullScreenToolItem() {
  const { t } = useTranslation("layouts");
  const isFull = useSyncExternalStore(subscribeToFullScreen, () => !!document.fullscreenElement);
  // If the browser refuses full screen, nothing changes.
  const toggle = () => void (isFull ? document.exitFullscreen() : document.body.requestFullscreen()).catch(noop);
  return (
    <ToolButton
      icon={isFull ? FullScreenMinimizeRegular : FullScreenMaximizeRegular}
      caption={t(`layouts:tray.toolItem.fullScreen.tooltip.${isFull ? "exit" : "full"}`)}
      onClick={toggle}
    />
  );
}
