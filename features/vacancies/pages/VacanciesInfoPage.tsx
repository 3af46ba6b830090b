/*
 * Builds the detail page of a vacancy. RecordPage supplies the vacancy to a render function, which
 * shows Body and the comments side bar; Body lays out the boxes and decides by permission which
 * related records appear. The commands of the page combine the comments command with the usual
 * vacancy commands. Boxes for other features' records go through LinkedBox, which adds a way back
 * to this vacancy.
 */
import { BuildingRegular, CertificateRegular, FormRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import type { IconComponent } from "#core/feature.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useCommentsDrawer } from "#features/comments/public.ts";
import { PlatformsSimpleListBox } from "#features/platforms/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { HotIcon } from "../icons.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";
import { useVacancyCommands } from "../useVacancyCommands.tsx";
import { MainInfoBox } from "./MainInfoBox.tsx";
import { PublicationBox } from "./PublicationBox.tsx";
import { StepsBox } from "./StepsBox.tsx";

type LinkedBoxProps = {
  /** Translation key of the title, in the namespace of the feature that owns the records. */
  title: string;
  icon: IconComponent;
  list?: { id: Id; name: string }[] | null;
  /** URL of the section that contains the records' pages; undefined if the user cannot open them. */
  url: string | undefined;
  /**
   * Needed for the way back, not for choosing the records: list already holds those of this
   * vacancy.
   */
  vacancyId: Id;
};

/** Lists records of another feature that belong to the vacancy, with links whose pages have a button back to it. */
function LinkedBox({ title, icon, list, url, vacancyId }: LinkedBoxProps) {
  // The part of the key before the colon is the namespace:
  // "surveys:components.simpleListBox.title.surveys" loads "surveys".
  const { t } = useTranslation(title.split(":")[0]);
  const returnState = { returnTo: `/vacancies/${vacancyId}`, returnToTitle: "vacancies:pages.edit.buttons.backToVacancies" };
  // Must stay below the hook, which has to run even when there is nothing to list.
  if (!list?.length) return null;
  // Without a url the spread adds nothing, and the entry stays plain text. With "/locations" and
  // an id of 7, it links to /locations/7 and carries the return data.
  return (
    <InfoBox
      title={t(title)}
      listClassName="grid-cols-1"
      list={list.map(({ id, name }) => ({ icon, text: name, ...(url && { to: `${url}/${id}`, ...returnState }) }))}
    />
  );
}

/**
 * A component of its own, so its hooks run only once there is a vacancy to show. The fields of the
 * vacancy are its props.
 */
function Body(vacancy: VacancyEntry) {
  const { t } = useTranslation("vacancies");
  const can = useCan();
  const navigate = useNavigate();
  const {
    id,
    description,
    publicShortDescription,
    locations,
    surveys,
    quizzes,
    note,
    vacancySteps,
    platformsVacancies,
    createdAt,
    updatedAt,
  } = vacancy;
  // Permissions act in two ways: locations keep their names but lose their links, while surveys,
  // quizzes, steps and platforms disappear entirely. The lengths are turned into booleans because
  // React would print a bare 0, and the right column would then no longer be empty and hidden.
  return (
    // the system information is last on narrow screens, and below the left column on wide ones
    <div className="grid items-start gap-2 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)] lg:grid-rows-[auto_1fr]">
      <div className="grid gap-2">
        <MainInfoBox item={vacancy} />
        <PublicationBox item={vacancy} />
        <DescriptionBox description={description} titleName="description" />
        <DescriptionBox
          description={publicShortDescription}
          titleName="shortDescription"
          titleNameText={t("vacancies:components.form.sectionTitle.publicShortDescription")}
        />
        <LinkedBox
          title="locations:components.simpleListBox.title.locations"
          icon={BuildingRegular}
          list={locations}
          url={can("locations.module.self.read") ? "/locations" : undefined}
          vacancyId={id}
        />
        {can("surveys.forms.read") && (
          <LinkedBox title="surveys:components.simpleListBox.title.surveys" icon={FormRegular} list={surveys} url="/forms" vacancyId={id} />
        )}
        {can("quizzes.tests.read") && (
          <LinkedBox
            title="quizzes:components.simpleListBox.common.title.quizzes"
            icon={CertificateRegular}
            list={quizzes}
            url="/tests"
            vacancyId={id}
          />
        )}
        <DescriptionBox description={note} titleName="notes" />
      </div>
      <div className="grid gap-2 empty:hidden lg:col-start-2 lg:row-span-2 lg:row-start-1">
        {!!vacancySteps?.length && can("steps.module.read") && <StepsBox steps={vacancySteps} />}
        {!!platformsVacancies?.length && can("platforms.module.read") && (
          <PlatformsSimpleListBox platforms={platformsVacancies} onShowMore={() => void navigate(`/vacancies/${id}/platforms`)} />
        )}
      </div>
      <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} />
    </div>
  );
}

/** Icon and name, as inline content so that a long name ends with an ellipsis. */
const title = ({ name, isHot }: VacancyEntry) => (
  <>
    {isHot && (
      <span className="mr-2 inline-block align-[-0.1em]">
        <HotIcon />
      </span>
    )}
    {name}
  </>
);

export function VacanciesInfoPage() {
  const commandsOf = useVacancyCommands("page");
  // The hook must run before the vacancy is loaded as well, hence the optional id.
  const comments = useCommentsDrawer("vacancies", vacancies.hooks.useItem().item?.id);
  // Keeps the same function between renders until one of its two sources changes. The comments
  // command comes first in the result.
  const commands = useCallback(
    (vacancy: VacancyEntry): ActionsMenuItem[] => [comments.command, ...commandsOf(vacancy)],
    [commandsOf, comments.command],
  );
  // The side bar is rendered here, beside Body, while the command that belongs to it is passed
  // through commands.
  return (
    <RecordPage of={vacancies} title={title} commands={commands}>
      {(vacancy) => (
        <>
          <Body {...vacancy} />
          {comments.sideBar}
        </>
      )}
    </RecordPage>
  );
}
