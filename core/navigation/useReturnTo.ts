import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";

/** What a page puts into the location's state when it links to a form or a record, so that one finds the way back. */
export type ReturnState = { returnTo?: string; returnToTitle?: string; optionsTitle?: Record<string, unknown> };

/** "departments:pages.list.title" names a text; anything with a blank is a finished caption. */
const textKey = /^([\w.-]+):\S+$/;

/** Where the way back leads and what it is called; `noUrl` and `noTitle` stand in when the page before did not say. */
export function useReturnTo<U extends string | undefined, T extends string | undefined>({
  noUrl,
  noTitle,
}: { noUrl?: U; noTitle?: T } = {}) {
  const location = useLocation();
  const state = location.state as ReturnState | null;
  const { returnTo, returnToTitle = "", optionsTitle = {} } = state ?? {};
  const namespace = textKey.exec(returnToTitle)?.[1];
  // the place to return to may belong to a feature whose texts are not here yet
  const { t } = useTranslation(namespace ?? "core");
  const title = namespace ? t(returnToTitle, optionsTitle) : returnToTitle;
  return {
    state,
    pathname: location.pathname,
    to: (returnTo ?? noUrl) as U extends string ? string : string | undefined,
    title: returnTo ? title : noTitle,
  };
}
