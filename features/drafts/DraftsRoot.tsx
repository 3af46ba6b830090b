/*
 * Keeps the page title equal to the translated menu text while the drafts routes are mounted, and
 * clears it on leaving.
 */
import { useEffect } from "react";
import { Outlet } from "react-router";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";

export function DraftsRoot() {
  const title = useMenuText()("drafts:navMenu.drafts");
  const { setTitle, clearTitle } = usePageTitle();
  useEffect(() => {
    setTitle(title);
    return clearTitle;
  }, [title, setTitle, clearTitle]);
  return <Outlet />;
}
