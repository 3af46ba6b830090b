import { BuildingRegular, CommentRegular } from "@fluentui/react-icons";
import { useCallback, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { CommentsSideBar, hasComments } from "#features/comments/public.ts";
import { PlatformsSimpleListBox } from "#features/platforms/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { HotIcon } from "../marks.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";
import { useVacancyCommands } from "../useVacancyCommands.tsx";
import { MainInfoBox } from "./MainInfoBox.tsx";
import { PublicationBox } from "./PublicationBox.tsx";
import { StepsBox } from "./StepsBox.tsx";

function Offices({ of: { id, locations } }: { of: VacancyEntry }) {
  const { t } = useTranslation("locations");
  const way = { returnTo: `/vacancies/${id}`, returnToTitle: "vacancies:pages.edit.buttons.backToVacancies" };
  return (
    <InfoBox
      title={t("locations:components.simpleListBox.title.locations")}
      listClassName="grid-cols-1"
      list={(locations ?? []).map((office) => ({ icon: BuildingRegular, text: office.name, to: `/locations/${office.id}`, ...way }))}
    />
  );
}

function Body(vacancy: VacancyEntry) {
  const { t } = useTranslation("vacancies");
  const can = useCan();
  const navigate = useNavigate();
  const { id, description, publicShortDescription, locations, note, vacancySteps, platformsVacancies, createdAt, updatedAt } = vacancy;
  return (
    // what nobody looks for first comes last on a narrow page, and under the facts on a wide one
    <div className="grid grid-cols-[minmax(0,1fr)] items-start gap-2 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)] lg:grid-rows-[auto_1fr]">
      <div className="grid grid-cols-[minmax(0,1fr)] gap-2">
        <MainInfoBox item={vacancy} />
        <PublicationBox item={vacancy} />
        <DescriptionBox description={description} titleName="description" />
        <DescriptionBox
          description={publicShortDescription}
          titleName="shortDescription"
          titleNameText={t("vacancies:components.form.sectionTitle.publicShortDescription")}
        />
        {!!locations?.length && <Offices of={vacancy} />}
        <DescriptionBox description={note} titleName="notes" />
      </div>
      <div className="grid grid-cols-[minmax(0,1fr)] gap-2 empty:hidden lg:col-start-2 lg:row-span-2 lg:row-start-1">
        {!!vacancySteps?.length && can("steps.module.read") && <StepsBox steps={vacancySteps} />}
        {!!platformsVacancies?.length && can("platforms.module.read") && (
          <PlatformsSimpleListBox platforms={platformsVacancies} onShowMore={() => void navigate(`/vacancies/${id}/platforms`)} />
        )}
      </div>
      <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} />
    </div>
  );
}

const title = ({ name, isHot }: VacancyEntry) => (
  <span className="inline-flex items-center gap-2">
    {isHot && <HotIcon />}
    {name}
  </span>
);

/** All that is known of a vacancy. */
export function VacanciesInfoPage() {
  const { t } = useTranslation("vacancies");
  const can = useCan();
  const [isThreadOpen, setThreadOpen] = useState(false);
  const commandsOf = useVacancyCommands("info");
  const isCommented = hasComments && can("vacancies.comments.read");
  const commands = useCallback(
    (vacancy: VacancyEntry): ActionsMenuItem[] => {
      const text = t("vacancies:components.actionMenu.title.comments");
      const open = () => setThreadOpen(true);
      return [
        { type: "action", text, tooltip: text, icon: <CommentRegular />, show: isCommented, separate: "md", action: open },
        ...commandsOf(vacancy),
      ];
    },
    [commandsOf, isCommented, t],
  );
  return (
    <RecordPage of={vacancies} title={title} commands={commands}>
      {(vacancy) => (
        <>
          <Body {...vacancy} />
          {isCommented && (
            <CommentsSideBar
              open={isThreadOpen}
              onClose={() => setThreadOpen(false)}
              entityType="vacancies"
              entityId={vacancy.id}
              permissions={{ canWrite: can("vacancies.comments.write"), canOtherDelete: can("vacancies.comments.other.delete") }}
            />
          )}
        </>
      )}
    </RecordPage>
  );
}
