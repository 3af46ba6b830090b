/*
 * Lays out the board of the vacancy in the URL: a drawer with other vacancies, a header with the
 * title and commands, and the board itself. The id from the route drives the loading of the
 * vacancy, the dialogs and the commands. `reload` is shared by the commands, the board and the
 * event stream, so they all refresh the same data.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate, useParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { CandidateProfile } from "#features/candidates/public.ts";
import { HotIcon, useVacancyById, vacancyStatusIcons, type VacancyEntry } from "#features/vacancies/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWithDrawer } from "#kit/page/PageWithDrawer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { wasRequested } from "#kit/section/prepared.ts";
import { KanbanBoard } from "./board/KanbanBoard.tsx";
import { loadCards } from "./board/store.ts";
import { useBoardDialogs } from "./dialogs/useBoardDialogs.tsx";
import { useBoardCommands } from "./useBoardCommands.tsx";
import { KanbanVacanciesSideList } from "./vacancies/KanbanVacanciesSideList.tsx";
import { useOtherVacancies } from "./vacancies/store.ts";

/** Loads the vacancy in the URL, and shows its name in the window's title. */
function useOpenVacancy(id: Id) {
  const { item, isDeleted, load } = useVacancyById(id);
  // Identifies the current navigation, so that only a request made for it counts as a prefetch.
  const { key } = useLocation();
  const section = useMenuText()("kanban:navMenu.kanban");
  const { setTitle, clearTitle } = usePageTitle();
  // Depends on the id alone. Opening a candidate changes the location's key too, but must not load
  // the vacancy again.
  useEffectOn(() => {
    // the route may have prefetched the vacancy already
    if (!wasRequested(`/vacancies/${id}`, key)) void load();
  }, [id]);
  // Runs again when the vacancy arrives, since its name is undefined until then.
  useEffect(() => setTitle([item?.name, section]), [item?.name, section, setTitle]);
  // Returns the cleanup itself, so the title is cleared on leaving the page and not between two
  // names.
  useEffect(() => clearTitle, [clearTitle]);
  // Hides a deleted vacancy even if its record is still there, so the header shows no title for
  // it.
  return { vacancy: isDeleted ? null : item, isDeleted, load };
}

/**
 * An open vacancy is the normal case, so only other statuses get an icon and a text.
 */
function Title({ name, isHot, status }: VacancyEntry) {
  const { t } = useTranslation("vacancies");
  const isOpen = status === "open";
  return (
    <>
      {!isOpen && <ActionIcon {...vacancyStatusIcons[status]} />} {isHot && <HotIcon />} {name}{" "}
      {!isOpen && <span className="ml-1 text-base font-medium text-muted">{t(`vacancies:constants.status.${status}`)}</span>}
    </>
  );
}

/** Shows the board of a vacancy. It stays mounted while dialogs open above it. */
export function KanbanBoardPage() {
  const { t } = useTranslation("kanban");
  // The assertion requires a route with a `vacancyId` parameter.
  const vacancyId = useParams().vacancyId!;
  const navigate = useNavigate();
  const { vacancy, isDeleted, load } = useOpenVacancy(vacancyId);
  const store = useAppStore();
  // `background`: an error does not replace the page
  const otherVacancies = useOtherVacancies({ autoload: true, background: true });
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  // Holds what the user asked for. The drawer also needs a nonempty list, so it can stay shut
  // while this is true and appear once vacancies arrive.
  const [isPanelOpen, setPanelOpen] = useState(false);
  useBoardDialogs(vacancyId);
  // Fetches the code of the profile ahead of time, so that the first click on a card need not wait
  // for it.
  useEffect(() => loadWhenIdle(CandidateProfile.preload), []);

  // The other vacancies are loaded even if this one is deleted, since the user can still move on
  // to them. The vacancy and its cards are then skipped.
  function reload() {
    void otherVacancies.load();
    if (isDeleted) return;
    void load();
    void store.dispatch(loadCards({ vacancyId }));
  }
  // Changes may have been missed while the stream was interrupted, so the data is loaded again.
  useServerEvents({ [streamReopened]: reload });
  function togglePanel() {
    // Opening the panel doubles as a retry after a failed load. Closing it does not send a
    // request.
    if (!isPanelOpen && otherVacancies.status === "error") void otherVacancies.load();
    setPanelOpen(!isPanelOpen);
  }
  const commands = useBoardCommands({ vacancyId, isDeleted, isLoading: otherVacancies.status === "loading", togglePanel, reload });

  return (
    <PageWrapper fullHeight="fixed" fullWidth>
      <PageWithDrawer
        open={isPanelOpen && otherVacancies.list.length > 0}
        onClose={togglePanel}
        title={t("kanban:pages.board.sidePanelTitle.listPanel")}
        isSticky
      >
        {/* on narrow pages the list covers the board, so selecting a vacancy closes it */}
        <KanbanVacanciesSideList of={otherVacancies} currentId={vacancyId} onSelect={isNarrow ? togglePanel : undefined} />
      </PageWithDrawer>
      <PageContainer fullHeight>
        <PageTitleHeader title={vacancy && <Title {...vacancy} />} end={<ActionsMenu color="white" items={commands} />} />
        <KanbanBoard onCardClick={(candidateId) => void navigate(`/kanban/${vacancyId}/${candidateId}`)} onReload={reload} />
      </PageContainer>
    </PageWrapper>
  );
}
