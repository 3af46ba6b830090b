/*
 * Frames a candidate's history with a title and a back button. The history depends only on the id
 * in the route; the stored candidate merely supplies the name in the title, which is blank until
 * there is one.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useCandidate } from "../store.ts";
import { CandidateHistory } from "./CandidateHistory.tsx";

const texts = "candidates:pages.history";

export function CandidatesHistoryPage() {
  const { t } = useTranslation("candidates");
  // The route has to define an `id` parameter, since the assertion hides a missing one from the
  // type check.
  const id = useParams().id!;
  const { item } = useCandidate();
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t(`${texts}.title`, { name: item?.name ?? "" })}
          subtitle={<GoBackButton text={t(`${texts}.goBackButtonTitle`)} />}
        />
        <CandidateHistory id={id} />
      </PageContainer>
    </PageWrapper>
  );
}
