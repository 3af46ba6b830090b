/*
 * Turns the two vacancy notice types into rows for NoticeSwitches, which receives the caller's
 * props unchanged along with a title, an icon and these rows.
 */
import { BriefcaseRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { NoticeSwitches, type NoticeSettingsProps } from "#kit/feedback/NoticeSwitches.tsx";
import { isPublished, updateCareer } from "../notices/types.ts";

const texts = "vacancies:components.notificationsSettings";

/** Whether somebody is told of publications and of changes to the career page. */
export function VacanciesNotificationsSettings(props: NoticeSettingsProps) {
  const { t } = useTranslation("vacancies");
  const kinds = [isPublished, updateCareer].map((type) => {
    // A string pattern replaces the first colon only, so "a:b" becomes "a.b".
    const path = type.replace(":", ".");
    return { type, name: t(`${texts}.primary.${path}`), explanation: t(`${texts}.secondary.${path}`) };
  });
  return <NoticeSwitches {...props} title={t(`${texts}.title`)} icon={BriefcaseRegular} kinds={kinds} />;
}
