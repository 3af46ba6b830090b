/*
 * Derives the document title from the Redux store and the URL. Parts set by a page win; otherwise
 * the first path segment selects a translation. `usePageName` shares the store's `pageName`, which
 * appears only together with such parts.
 */
import { useCallback, useEffect, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { buildSettings } from "../settings.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";

/**
 * Drops duplicates and empty parts: "Team", "Team", null and "App" become "Team | App".
 */
const join = (...parts: (string | null)[]) => [...new Set(parts)].filter(Boolean).join(" | ");

/** Translation keys for the titles of public pages, by first path segment. They do not contain the product's name. */
const publicTitles: Record<string, string> = { "qna-question": "quizzes.helmetExternal", "qna-form": "surveys.helmetExternal" };

export function usePageTitle() {
  const parts = useAppSelector((state) => state.core.pageTitle);
  const name = useAppSelector((state) => state.core.pageName);
  const { pathname } = useLocation();
  const { t, i18n } = useTranslation("menu");
  const dispatch = useAppDispatch();

  const title = useMemo(() => {
    if (parts) return join(name, ...parts, buildSettings.pageTitle);
    const segment = pathname.split("/")[1] ?? "";
    // A missing text becomes "", which `join` drops, so an unknown section shows just the
    // configured title instead of a raw key.
    const text = (key: string) => (i18n.exists(`menu:${key}`) ? t(`menu:${key}`) : "");
    if (!segment) return "";
    if (segment === "auth" && pathname.includes("registration")) return text("auth.helmetRegistration");
    const publicTitle = publicTitles[segment];
    return publicTitle ? text(publicTitle) : join(text(`${segment}.helmet`), buildSettings.pageTitle);
  }, [parts, name, pathname, t, i18n]);

  const setTitle = useCallback(
    (next: string | (string | null | undefined)[]) => void dispatch(coreSlice.actions.setTitle(next)),
    [dispatch],
  );
  const clearTitle = useCallback(() => void dispatch(coreSlice.actions.clearTitle()), [dispatch]);
  return { title, setTitle, clearTitle };
}

/** Shows the name of a page in the title, before that of the section. */
export function usePageName(name: string | null) {
  const dispatch = useAppDispatch();
  // The cleanup also runs before a changed name is set, and on unmount, so a name does not stay in
  // the title of the next page.
  useEffect(() => {
    dispatch(coreSlice.actions.setPageName(name));
    return () => void dispatch(coreSlice.actions.setPageName(null));
  }, [dispatch, name]);
}
