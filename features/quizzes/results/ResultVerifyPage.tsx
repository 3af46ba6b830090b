/*
 * Shows the review form for one quiz result and redirects visitors who cannot use it. The result
 * is held back until its answers are loaded, then the grading permission is checked, then the
 * status, and only after that does the form appear. A successful save leads to the page of the
 * result.
 */
import { useTranslation } from "react-i18next";
import { Navigate, useLocation } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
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
  const { can, id: viewerId } = useAuth();
  const { item, id, status } = results.hooks.useItem();
  const { save } = results.hooks.useOperations();
  const navigate = useNavigateAfterResponse();
  const { pathname, search } = useLocation();
  const url = `${results.url}/${id}`;
  // a result from the list has no answers yet: the form waits until it is loaded completely
  const result = item?.answers ? item : undefined;
  // Runs only for a completely loaded result, so nobody is redirected on partial data. `replace`
  // keeps this address out of the history, and `from` passes it on with its search part.
  if (result && !canGrade(result, { id: viewerId, can })) return <Navigate to="/" replace state={{ from: pathname + search }} />;
  // A started test is shown on its result page instead of in the form.
  if (result?.status === "started") return <Navigate to={url} replace state={{ dontLoad: true }} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item && <RespondentName {...item} />}
          subtitle={<GoBackButton to={url} text={t("quizzes.results:pages.edit.buttons.backToResults")} />}
        />
        {result && (
          <ReviewForm
            key={result.id}
            item={result}
            status={status}
            onSubmit={async (body, baseVersion) => {
              // A falsy result skips the navigation and leaves the form open; either way the form
              // receives the value.
              const saved = await save(body, result.id, baseVersion);
              // the response already contains everything that the page of the result shows
              if (saved) await navigate(url, { replace: true, state: { dontLoad: true, ...backNavigation } });
              return saved;
            }}
          />
        )}
      </PageContainer>
    </PageWrapper>
  );
}
