import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";

/** Navigation state for a form or record, with the page to return to. */
export type ReturnState = { returnTo?: string; returnToTitle?: string; optionsTitle?: Record<string, unknown> };

/** Matches translation keys such as "departments:pages.list.title". Other titles are displayed unchanged. */
const textKey = /^([\w.-]+):\S+$/;

type Defaults<U, T> = {
  /** URL if the navigation state contains none. */
  noUrl?: U;
  /** Label if the navigation state contains no URL. */
  noTitle?: T;
};

/** Returns URL and label of the link back. */
export function useReturnTo<U extends string | undefined, T extends string | undefined>({ noUrl, noTitle }: Defaults<U, T> = {}) {
  const location = useLocation();
  const state = location.state as ReturnState | null;
  const { returnTo, returnToTitle = "", optionsTitle = {} } = state ?? {};
  const namespace = textKey.exec(returnToTitle)?.[1];
  // The previous page may belong to a feature whose texts are not loaded.
  const { t } = useTranslation(namespace ?? "core");
  const title = namespace ? t(returnToTitle, optionsTitle) : returnToTitle;
  return {
    state,
    pathname: location.pathname,
    to: (returnTo ?? noUrl) as U extends string ? string : string | undefined,
    title: returnTo ? title : noTitle,
  };
}
