import { BriefcaseRegular, GlobeRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { NotificationRenderer } from "#core/feature.ts";
import { NoticeEntry } from "#kit/feedback/NoticeEntry.tsx";
import { stateOf, type CareerUpdate, type Publication } from "./types.ts";

const texts = "vacancies:components.notification";

/** Tells in the tray that a vacancy was published or is public no more, and leads to it. */
export const VacanciesNotification: NotificationRenderer = (props) => {
  const { t } = useTranslation("vacancies");
  const data = props.entity?.data as Publication | undefined;
  if (!data) return null;
  return (
    <NoticeEntry {...props} icon={BriefcaseRegular} title={t(`${texts}.title.isPublished`)} to={`/vacancies/${data.id}`}>
      <span className="block">{data.name}</span>
      {t(`${texts}.type.${stateOf(data)}`)}
    </NoticeEntry>
  );
};

/** Tells what was changed on the career page, and leads to its settings. */
export const VacanciesCareerNotification: NotificationRenderer = (props) => {
  const { t } = useTranslation("vacancies");
  const data = props.entity?.data as CareerUpdate | undefined;
  if (!data) return null;
  return (
    <NoticeEntry {...props} icon={GlobeRegular} title={t(`${texts}.title.updateCareer`)} to="/settings/career.general">
      {data.settings.map((change) => t(`${texts}.type.${change}`)).join(", ")}
    </NoticeEntry>
  );
};
