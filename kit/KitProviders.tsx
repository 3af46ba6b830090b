/*
 * Wraps the application in what its controls need: styles, theme, translations, and hosts for
 * messages, tooltips, dialogs and the popover. The order of nesting matters, because a component
 * can only use the contexts of those around it: dialogs lie within the snackbars, and the popover
 * within the dialogs. The language of the controls is loaded separately and then replaces the
 * theme.
 */
import { CacheProvider } from "@emotion/react";
import { ThemeProvider } from "@mui/material/styles";
import { useEffect, useMemo, useState, type ReactNode } from "react";
import { CoreTranslationsProvider } from "#core/i18n/CoreTranslations.tsx";
import { LoadErrorContext } from "#core/lazy.ts";
import { LoadErrorMessage } from "./feedback/LoadErrorMessage.tsx";
import { noop } from "#core/requests/errors.ts";
import { SnackbarHost } from "./feedback/SnackbarHost.tsx";
import { TooltipHost } from "./feedback/lightTooltip.tsx";
import { ModalManager } from "./modal/ModalManager.tsx";
import { PopoverProvider } from "./modal/Popover.tsx";
import { controlStyles } from "./theme/controlStyles.ts";
import { createAppTheme } from "./theme/theme.tsx";

/**
 * Each import runs only when its language is chosen. Other languages have no entry and use the
 * theme without a locale.
 */
const controlLocales: Record<string, () => Promise<{ locale: object }>> = {
  ukUA: () => import("./theme/locales/uk.ts"),
  ruRU: () => import("./theme/locales/ru.ts"),
};

/** Returns the theme, with the texts of MUI components in a language such as "ukUA". */
function useAppTheme(controlLocale?: string) {
  const [locale, setLocale] = useState<object>();
  useEffect(() => {
    // When the language changes during loading, the cleanup clears this flag, so a late module
    // cannot replace the newer choice.
    let isCurrent = true;
    const load = controlLocales[controlLocale ?? ""];
    // If loading fails, the components keep their current language.
    if (load) void load().then((module) => isCurrent && setLocale(module.locale), noop);
    else setLocale(undefined);
    return () => void (isCurrent = false);
  }, [controlLocale]);
  // Keeps the same theme object between renders, so its users do not update without need.
  return useMemo(() => createAppTheme(locale), [locale]);
}

/** Provides theme, snackbars, dialogs and the popover. */
export function KitProviders({ controlLocale, children }: { controlLocale?: string; children: ReactNode }) {
  const theme = useAppTheme(controlLocale);
  return (
    <CacheProvider value={controlStyles}>
      <ThemeProvider theme={theme}>
        <CoreTranslationsProvider>
          <LoadErrorContext value={LoadErrorMessage}>
            <SnackbarHost>
              <ModalManager>
                <PopoverProvider>{children}</PopoverProvider>
              </ModalManager>
            </SnackbarHost>
            <TooltipHost />
          </LoadErrorContext>
        </CoreTranslationsProvider>
      </ThemeProvider>
    </CacheProvider>
  );
}
