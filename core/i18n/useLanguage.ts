import { useLayoutEffect, useMemo } from "react";
import type { LanguageOption } from "../feature.ts";
import { coreSlice } from "../state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "../state/hooks.ts";
import { defaultLanguage, languageOptions } from "./languages.ts";
import { changeI18n } from "./translator.ts";

const isOffered = (list: string[], option: LanguageOption) => list.includes(option.code.toLowerCase());

/** What is spoken, given what was chosen and what the service offers. */
export function effectiveLanguage(current: LanguageOption | null, list: string[]) {
  const fallback = list.length
    ? languageOptions.find((option) => isOffered(list, option))
    : languageOptions.find(({ iso }) => iso === defaultLanguage);
  return { fallback, option: current && isOffered(list, current) ? current : fallback };
}

export function useLanguage() {
  const { current, list } = useAppSelector((state) => state.core.language);
  const dispatch = useAppDispatch();
  const { fallback, option } = effectiveLanguage(current, list);

  useLayoutEffect(() => {
    if (current && list.length && !isOffered(list, current) && fallback) dispatch(coreSlice.actions.setLanguageOption(fallback));
  }, [list]);

  return useMemo(
    () => ({
      ...option,
      list: languageOptions.filter((known) => isOffered(list, known)),
      set: (chosen: LanguageOption) => void dispatch(coreSlice.actions.setLanguageOption(chosen)),
      changeI18n,
    }),
    [option, list, dispatch],
  );
}
