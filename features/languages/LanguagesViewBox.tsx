/*
 * Shows a person's languages with their levels, read-only. It resolves the stored ids to names and
 * levels, and hands status and className on to the box unchanged.
 */
import { useTranslation } from "react-i18next";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { AbilitiesBox } from "#kit/person/abilities/AbilitiesBox.tsx";
import { useLanguagesList } from "./languages.ts";
import { useLanguageLevels } from "./levels.ts";

type LanguagesViewBoxProps = { list?: SpokenLanguage[] | null; status?: RequestStatus; className?: string };

export function LanguagesViewBox({ list, ...box }: LanguagesViewBoxProps) {
  const { t } = useTranslation("languages");
  // get takes several codes and returns the matches, hence the one-element arrays below. An
  // unknown code leaves the name undefined.
  const { get } = useLanguagesList();
  const levels = useLanguageLevels();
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
