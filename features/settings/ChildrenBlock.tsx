/*
 * Offers links to the child tabs that the user may open, or an info message if there are none.
 * `useTabAccess` decides which children remain, and the search text from the settings page
 * highlights those whose keywords match.
 */
import { ArrowRight16Regular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router";
import type { SettingsTab } from "#core/feature.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { PaneFrame } from "./SettingsPane.tsx";
import { useTabAccess } from "./useTabAccess.ts";

/** Lists the child tabs of a settings tab that has no settings itself. */
export function ChildrenBlock({ tab, search }: { tab: SettingsTab; search: string }) {
  const { t } = useTranslation("settings");
  // Renamed because `search` is already the text typed in the settings search. The query string is
  // passed on to each link, so choosing a child tab does not lose it.
  const { search: queryString } = useLocation();
  const canOpen = useTabAccess();
  // A tab without `children` and a tab whose children are all closed to this user both give an
  // empty array, and so the same message.
  const children = tab.children?.filter(canOpen) ?? [];
  if (!children.length)
    return (
      <PaneFrame>
        <Alert severity="info">{t("settings:components.childrenBlock.alert")}</Alert>
      </PaneFrame>
    );
  return (
    <PaneFrame>
      <p className="text-muted">{t("settings:components.childrenBlock.selectOne")}</p>
      <ul className="-mx-3 -mt-2 flex flex-col gap-1">
        {children.map(({ id, title, keywords = [] }) => (
          <li key={id}>
            <HighlightFrame show={matchesSearch(search, keywords, t)} disableOffset>
              <Link
                to={{ pathname: `/settings/${id}`, search: queryString }}
                className="flex min-h-10 items-center gap-3 rounded-md px-3 font-semibold text-ink hover:bg-hover lg:min-h-8"
              >
                <ArrowRight16Regular className="flex-none text-muted" />
                {t(title)}
              </Link>
            </HighlightFrame>
          </li>
        ))}
      </ul>
    </PaneFrame>
  );
}
