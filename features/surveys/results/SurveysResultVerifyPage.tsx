import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { respondentOf } from "#features/tokens/public.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { surveyResults } from "../store.ts";
import { answersOf, canRate } from "./rules.ts";
import { SurveysResultsForm } from "./SurveysResultsForm.tsx";

/** Page on which a reviewer rates answers. */
export function SurveysResultVerifyPage() {
  const { t } = useTranslation("surveys");
  const { item, id, status } = surveyResults.hooks.useItem();
  const { save } = surveyResults.hooks.useOperations();
  const url = `${surveyResults.url}/${id}`;
  // the page that linked here, or else the result
  const { to } = useReturnTo({ noUrl: url });
  const navigate = useNavigateAfterResponse();
  const viewer = useAuth();
  // a result loaded with an evaluation run has answers, but not the data that decides who may rate them
  const isComplete = !!item?.evaluationResultRespondents && !!answersOf(item);
  if (isComplete && !canRate(item, viewer)) return <Navigate to={url} replace state={{ dontLoad: true }} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item && respondentOf(item)?.name}
          subtitle={<GoBackButton to={url} text={t("surveys.results:pages.edit.goBackButtonTitle")} />}
        />
        {isComplete && (
          <SurveysResultsForm
            key={item.id}
            item={item}
            status={status}
            onSubmit={async (answers, baseVersion) => {
              const saved = await save({ answers }, item.id, baseVersion);
              // the response contains everything that the result page shows, so it need not load again
              if (saved) await navigate(to, { replace: true, state: { dontLoad: to === url, ...backNavigation } });
              return saved;
            }}
          />
        )}
      </PageContainer>
    </PageWrapper>
  );
}
