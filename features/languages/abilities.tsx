/*
 * Covers entering, naming and showing the languages a person speaks. The field, the naming hook
 * and the view box all take their levels from one local hook, so a level has the same name and
 * color in each, while language names come from useLanguagesList.
 */
import { useTranslation } from "react-i18next";
import { languageRanges } from "#common/records/language.ts";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { AbilitiesBox } from "#kit/person/abilities/AbilitiesBox.tsx";
import { abilitiesField } from "#kit/person/abilities/abilitiesField.tsx";
import { useLanguagesList } from "./languages.ts";
import { languagesPickers } from "./pickers.ts";

/** All languages have the same levels. */
function useLevels() {
  const { t } = useTranslation("languages");
  // Only the native level has a translated name; the other ranges are shown as they are.
  return languageRanges.map(({ id, range, color }) => ({
    id,
    name: range === "native" ? t("languages:components.singleSelectField.native") : range,
    color,
  }));
}

export const LanguagesRangesField = abilitiesField({
  feature: "languages",
  one: "Language",
  many: "Languages",
  member: "languageId",
  pickers: languagesPickers,
  useLevels() {
    // This calls the function above, not the method itself, because a method's name is not in
    // scope inside its body.
    const levels = useLevels();
    return (id) => (id ? levels : []);
  },
});

/** Names a language that somebody speaks by its code, and how well by the level's id. */
export function useSpokenNames() {
  // An unknown code stands for itself, and a missing or unknown level is filtered out, so no
  // trailing comma is left: "xx" without a level gives "xx".
  const { get } = useLanguagesList();
  const levels = useLevels();
  return (code: string, level?: string) =>
    [get([code])[0]?.name ?? code, levels.find(({ id }) => id === level)?.name].filter(Boolean).join(", ");
}

type LanguagesViewBoxProps = { list?: SpokenLanguage[] | null; status?: RequestStatus; className?: string };

/**
 * A null or missing list is treated as an empty one.
 */
export function LanguagesViewBox({ list, ...box }: LanguagesViewBoxProps) {
  const { t } = useTranslation("languages");
  const { get } = useLanguagesList();
  const levels = useLevels();
  return (
    <AbilitiesBox
      {...box}
      title={t("languages:components.viewBox.title")}
      notSelected={t("languages:components.viewBox.infoText.notSelected")}
      list={(list ?? []).map((spoken) => ({
        name: get([spoken.language_id])[0]?.name,
        level: levels.find(({ id }) => id === spoken.language_range_id),
      }))}
    />
  );
}
