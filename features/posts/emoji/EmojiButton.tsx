/*
 * Renders a button that opens an emoji panel, and loads the panel on demand together with the
 * emoji list of the interface language. Each language has its own lazy component, which joins the
 * panel with its list. The clicked button is kept in state, where it serves both as the open flag
 * and as the element to which the panel is anchored.
 */
import { EmojiAddRegular } from "@fluentui/react-icons";
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import type { TextLanguage } from "#core/feature.ts";
import { textLanguage } from "#core/i18n/languages.ts";
import { lazyNamed } from "#core/lazy.ts";
import { lightTooltip } from "#kit/feedback/lightTooltip.tsx";
import type { EmojiPickerProps } from "./EmojiPicker.tsx";

/**
 * The paths are written out in full so that the bundler can split each list into its own chunk.
 * Every `TextLanguage` needs a key here and in `pickers`.
 */
const emojiLists = {
  en: () => import("./words/en.ts"),
  uk: () => import("./words/uk.ts"),
  ru: () => import("./words/ru.ts"),
};
/** Loads the panel with the keywords of a language. */
const createPicker = (language: TextLanguage) =>
  lazyNamed(async () => {
    // Both modules are requested at once, so the wait is that of the slower one, not the sum.
    const [{ EmojiPicker }, { default: emojis }] = await Promise.all([import("./EmojiPicker.tsx"), emojiLists[language]()]);
    return { Picker: (props: EmojiPickerProps) => <EmojiPicker {...props} emojis={emojis} /> };
  }, "Picker");
/**
 * Made outside the component, because a lazy component created during rendering would be a new
 * type each time, and React would remount the panel and lose its search text.
 */
const pickers = { en: createPicker("en"), uk: createPicker("uk"), ru: createPicker("ru") };

/** Opens a panel with all emojis. */
export function EmojiButton({ onSelect }: { onSelect: (emoji: string) => void }) {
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
        {...lightTooltip(() => label)}
      >
        <EmojiAddRegular fontSize={20} />
      </button>
      {anchor && (
        <Suspense>
          <Picker
            label={label}
            anchor={anchor}
            onClose={close}
            onSelect={(emoji: string) => {
              // The closing is queued before the callback runs, so it does not depend on what
              // `onSelect` does.
              close();
              onSelect(emoji);
            }}
          />
        </Suspense>
      )}
    </>
  );
}
