/*
 * Surrounds all settings routes: it sets the page title, redirects from unknown tabs and reloads
 * the settings when the path without a tab is opened. The matching child route appears in the
 * outlet.
 */
import { useEffect } from "react";
import { Outlet, useLocation, useNavigate, useParams } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { useSettings } from "./store.ts";
import { withChildren } from "./tabs.ts";

const settingsPath = "/settings";

export function SettingsRoot() {
  const { pages, status, load } = useSettings();
  const { settingId } = useParams();
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const title = useMenuText()("settings:navMenu.settings");
  const { setTitle, clearTitle } = usePageTitle();

  // Returning `clearTitle` makes it the cleanup, so the title is removed on leaving the settings.
  useEffect(() => {
    setTitle(title);
    return clearTitle;
  }, [title, setTitle, clearTitle]);

  // False without an id, so the root path does not redirect to itself.
  const isUnknown = !!settingId && !withChildren(pages).some(({ id }) => id === settingId);
  // Replaces the history entry; otherwise the back button would lead to the unknown tab and
  // straight into the redirect again.
  useEffect(() => void (isUnknown && navigate(settingsPath, { replace: true })), [isUnknown, navigate]);

  // the main menu links to the path without a tab, so opening the settings from the menu reloads them
  const isRootPath = pathname.replace(/\/+$/, "") === settingsPath;
  // Only the path is a dependency, so the end of a request does not start the next one. Trailing
  // slashes are ignored: "/settings/" counts as the root path too.
  useEffectOn(() => void (isRootPath && status !== "loading" && load()), [isRootPath]);

  return (
    <div className="flex h-full w-full min-w-0 flex-col">
      <Outlet />
    </div>
  );
}
