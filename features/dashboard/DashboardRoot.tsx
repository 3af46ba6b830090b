import { useEffect } from "react";
import { Outlet, useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { usePanelResponse, usePanels } from "./store.ts";

/** Wraps the pages of the dashboard. Loads the panels when the user opens one, and after another window changed them. */
export function DashboardRoot() {
  const title = useMenuText()("dashboard:navMenu.dashboard");
  const { setTitle, clearTitle } = usePageTitle();
  const { pathname, key } = useLocation();
  const { load } = usePanels();
  const failure = usePanelResponse();
  useResponseSnackbars("dashboard", failure);

  useEffect(() => {
    setTitle(title);
    return clearTitle;
  }, [title, setTitle, clearTitle]);
  useEffectOn(() => {
    if (!wasRequested("/dashboard", key)) void load();
  }, [pathname]);
  useServerEvents({ "dashboard:item.update": load, [streamReopened]: load });
  // not every server reports that another window has deleted a panel or replaced its widgets
  useEffectOn(() => {
    if (failure.response?.type === "error" && failure.response.data?.code === 404) void load();
  }, [failure.response]);
  return <Outlet />;
}
