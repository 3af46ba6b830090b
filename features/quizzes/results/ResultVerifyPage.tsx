import { useTranslation } from "react-i18next";
import { Navigate, useLocation } from "react-router";
import { backNavigation } from "#core/navigation/keepPlaces.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { results } from "../store.ts";
import { RespondentName } from "./rows.tsx";
import { ReviewForm } from "./ReviewForm.tsx";
import { canGrade } from "./permissions.ts";

/** Reviews the answers of a finished test. */
export function ResultVerifyPage() {
  const { t } = useTranslation("quizzes.results");
  const { can, id: viewer } = useAuth();
  const { item, id, status } = results.hooks.useItem();
  const { save } = results.hooks.useOperations();
  const navigate = useNavigateAfterResponse();
  const { pathname, search } = useLocation();
  const address = `${results.address}/${id}`;
  // results from lists have no answers
  const whole = item?.answers ? item : undefined;
  if (whole && !canGrade(whole, { id: viewer, can })) return <Navigate to="/" replace state={{ from: pathname + search }} />;
  if (whole?.status === "started") return <Navigate to={address} replace state={{ dontLoad: true }} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item && <RespondentName {...item} />}
          subtitle={<GoBackButton to={address} text={t("quizzes.results:pages.edit.buttons.backToResults")} />}
        />
        {whole && (
          <ReviewForm
            key={whole.id}
            item={whole}
            status={status}
            onSubmit={async (body, over) => {
              const saved = await save(body, whole.id, over);
              // the response already contains everything that the page of the result shows
              if (saved) await navigate(address, { replace: true, state: { dontLoad: true, ...backNavigation } });
              return saved;
            }}
          />
        )}
      </PageContainer>
    </PageWrapper>
  );
}
