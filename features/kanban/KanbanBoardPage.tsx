import { useEffect } from "react";
import { useNavigate, useParams } from "react-router";
import { HotIcon, useVacancy } from "#features/vacancies/public.ts";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { KanbanBoard } from "./board/KanbanBoard.tsx";

/** The page with the board of one vacancy. */
export function KanbanBoardPage() {
  const vacancyId = useParams().vacancyId!;
  const { item: vacancy, load } = useVacancy(undefined, vacancyId);
  const navigate = useNavigate();
  useEffect(() => void load(vacancyId, { background: false }), [vacancyId]);
  return (
    <PageWrapper fullHeight fullWidth>
      <PageContainer fullHeight>
        <PageTitleHeader
          title={
            <>
              {vacancy?.isHot && <HotIcon />} {vacancy?.name}
            </>
          }
        />
        <KanbanBoard onCardClick={(candidateId) => void navigate(`/candidates/${candidateId}`)} />
      </PageContainer>
    </PageWrapper>
  );
}
