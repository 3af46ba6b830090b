import { HistoryRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useCandidateHistory } from "../histories.ts";
import { useCandidate } from "../store.ts";
import { HistoryList } from "./HistoryList.tsx";

const texts = "candidates:pages.history";

/** What has changed of a candidate. */
export function CandidatesHistoryPage() {
  const { t } = useTranslation("candidates");
  const { id } = useParams();
  const { item } = useCandidate();
  const { list, status, load } = useCandidateHistory({ list: id, autoload: true, background: true });
  const phase = useListPhase(list.length, status);
  useServerEvents({ "candidates.update": (data) => void (eventRecordId(data) === id && load()) });
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t(`${texts}.title`, { name: item?.name ?? "" })}
          subtitle={<GoBackButton to={`/candidates/${id}`} text={t(`${texts}.goBackButtonTitle`)} />}
        />
        <CardBox status={phase === "waiting" ? "loading" : undefined}>
          {phase === "rows" && <HistoryList list={list} />}
          {phase === "failed" && <EmptyList isFailed onReload={load} />}
          {phase === "empty" && <EmptyStateBox icon={<HistoryRegular />}>{t(`${texts}.text.noChanges`)}</EmptyStateBox>}
        </CardBox>
      </PageContainer>
    </PageWrapper>
  );
}
