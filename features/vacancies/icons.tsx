/*
 * Gives a vacancy status its icon and palette colour, and renders status and urgency as icons with
 * translated titles. The map is exported beside VacancyStatusIcon, so lists and info boxes can
 * take the colour alone.
 */
import { ArchiveRegular, CheckmarkCircleRegular, DismissCircleRegular, FireFilled } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { PaletteColor } from "#common/kinds.ts";
import type { VacancyStatus } from "#common/records/vacancy.ts";
import type { IconComponent } from "#core/feature.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";

/**
 * Being a Record over VacancyStatus, the map does not compile if a status lacks an entry, so
 * lookups need no fallback.
 */
export const vacancyStatusIcons: Record<VacancyStatus, { icon: IconComponent; color: PaletteColor }> = {
  open: { icon: CheckmarkCircleRegular, color: "lime" },
  close: { icon: DismissCircleRegular, color: "red" },
  archive: { icon: ArchiveRegular, color: "orange" },
};

export function VacancyStatusIcon({ status }: { status: VacancyStatus }) {
  const { t } = useTranslation("vacancies");
  return <ActionIcon {...vacancyStatusIcons[status]} title={t(`vacancies:constants.status.${status}`)} />;
}

/** Marks urgent vacancies. */
export function HotIcon() {
  const { t } = useTranslation("vacancies");
  // Reuses the label of the form field, so the icon and the field read the same.
  return <ActionIcon icon={FireFilled} color="red" title={t("vacancies:components.form.fieldLabel.isHot")} />;
}
