import { EmojiAddRegular } from "@fluentui/react-icons";
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import type { TextLanguage } from "#core/feature.ts";
import { textLanguage } from "#core/i18n/languages.ts";
import { lazyNamed } from "#core/lazy.ts";
import { tip } from "#kit/feedback/tips.tsx";
import type { EmojiPickerProps } from "./EmojiPicker.tsx";

const words = {
  en: () => import("./words/en.ts"),
  uk: () => import("./words/uk.ts"),
  ru: () => import("./words/ru.ts"),
};
/** Loads the panel with the keywords of a language. */
const pickerIn = (language: TextLanguage) =>
  lazyNamed(async () => {
    const [{ EmojiPicker }, { default: known }] = await Promise.all([import("./EmojiPicker.tsx"), words[language]()]);
    return { Picker: (props: EmojiPickerProps) => <EmojiPicker {...props} known={known} /> };
  }, "Picker");
const pickers = { en: pickerIn("en"), uk: pickerIn("uk"), ru: pickerIn("ru") };

/** Opens a panel with all emojis. */
export function EmojiButton({ onChoose }: { onChoose: (emoji: string) => void }) {
  const { t, i18n } = useTranslation("posts");
  const Picker = pickers[textLanguage(i18n.language)];
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const close = () => setAnchor(null);
  const label = t("posts:components.card.tooltip.addReaction");
  return (
    <>
      <button
        type="button"
        aria-label={label}
        aria-haspopup="dialog"
        aria-expanded={!!anchor}
        onClick={({ currentTarget }) => setAnchor(currentTarget)}
        className={`icon-button ${anchor ? "bg-press text-ink" : ""}`}
        {...tip(() => label)}
      >
        <EmojiAddRegular fontSize={20} />
      </button>
      {anchor && (
        <Suspense>
          <Picker
            label={label}
            anchor={anchor}
            onClose={close}
            onChoose={(emoji: string) => {
              close();
              onChoose(emoji);
            }}
          />
        </Suspense>
      )}
    </>
  );
}
