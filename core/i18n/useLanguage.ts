/*
 * Combines the language choice in the store with the offered languages, and returns the effective
 * option with functions to change it.
 */
import { useLayoutEffect, useMemo } from "react";
import type { LanguageOption } from "../feature.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";
import { effectiveLanguage, isOffered, languageOptions } from "./languages.ts";
import { changeI18n } from "./translator.ts";

export function useLanguage() {
  const { current, list } = useAppSelector((state) => state.core.language);
  const dispatch = useAppDispatch();
  const { fallback, option } = effectiveLanguage(current, list);

  // Replaces a stored choice that is not offered. An empty list leaves the choice in the store,
  // although the default language is returned meanwhile.
  useLayoutEffect(() => {
    const isUnavailable = !!current && list.length > 0 && !isOffered(list, current);
    if (isUnavailable && fallback) dispatch(coreSlice.actions.setLanguageOption(fallback));
  }, [list, fallback, dispatch, current]);

  return useMemo(
    () => ({
      ...option,
      list: languageOptions.filter((supported) => isOffered(list, supported)),
      // Only stores the choice; `changeI18n` switches the texts.
      set: (selected: LanguageOption) => void dispatch(coreSlice.actions.setLanguageOption(selected)),
      changeI18n,
    }),
    [option, list, dispatch],
  );
}
