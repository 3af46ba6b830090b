import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";

/** Lets a user wait while the service creates or removes demo data. */
export function AuthDemoPage() {
  const { t } = useTranslation("auth");
  const { demoLoading } = useAuth();
  if (!demoLoading) return <Navigate to="/" replace />;
  const title = t("auth:pages.demo.title");
  return (
    <PageWrapper fullHeight isOverflow disableBackgroundLine>
      <PageContainer maxWidth="sm">
        <PageBody textCenter>
          <img src="/img/403.svg" alt={title} />
          <h1 className="text-[24px]/8 font-bold tracking-[-0.025em] text-ink">{title}</h1>
          <p className="text-base text-muted">{t("auth:pages.demo.message")}</p>
          <p className="text-base text-muted">{t("auth:pages.demo.description")}</p>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
