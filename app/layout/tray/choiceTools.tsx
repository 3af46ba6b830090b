/*
 * Adapts the language and theme settings to the options of `ToolMenu`. Each tool reads the current
 * value from a hook, marks the matching option and passes a choice back to the hook's setter.
 */
import { DarkThemeRegular, WeatherMoonRegular, WeatherSunnyRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useLanguage } from "#core/i18n/useLanguage.ts";
import { registry } from "#core/registry.ts";
import { useThemePreference } from "#core/state/useThemePreference.ts";
import { ToolMenu } from "./ToolMenu.tsx";

export function LanguagesToolItem({ isCompact }: { isCompact?: boolean }) {
  const { t } = useTranslation("layouts");
  const { code, list, set } = useLanguage();
  // Without a current language or a list there is nothing to choose, so the tool renders nothing.
  if (!code || !list.length) return null;
  const options = list.map((option) => ({
    id: option.code,
    label: option.code,
    isCurrent: option.code === code,
    onSelect: () => set(option),
  }));
  // The language code itself serves as the icon, which `ToolMenu` accepts as a string.
  return <ToolMenu icon={code} caption={t("layouts:tray.toolItem.language.tooltip")} isCompact={isCompact} options={options} />;
}

/**
 * A theme registered with a new value needs an icon here, because the option rows look it up
 * without a fallback.
 */
const themeIcons = { dark: WeatherMoonRegular, light: WeatherSunnyRegular, auto: DarkThemeRegular };

export function ThemeToolItem({ isCompact }: { isCompact?: boolean }) {
  const { t } = useTranslation(["layouts", "core"]);
  const { preferTheme, set } = useThemePreference();
  const options = (registry.theme ?? []).map(({ label, value }) => {
    const Icon = themeIcons[value];
    const row = (
      <>
        <Icon fontSize={20} className="text-muted" />
        {t(label)}
      </>
    );
    return { id: value, label: row, isCurrent: value === preferTheme, onSelect: () => set(value) };
  });
  // A preference without an icon of its own shows that of `auto`.
  const icon = themeIcons[preferTheme] ?? themeIcons.auto;
  return <ToolMenu icon={icon} caption={t("layouts:tray.toolItem.theme.tooltip")} isCompact={isCompact} options={options} />;
}

// For pages without the top bar.
export const LanguageExternalToolItem = () => <LanguagesToolItem isCompact />;
export const ThemeExternalToolItem = () => <ThemeToolItem isCompact />;
