import { CheckmarkCircleRegular, ErrorCircleRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { getErrorMessage, type RequestError } from "#core/requests/errors.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { ExternalTray } from "#kit/page/ExternalTray.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { SurveysExternalForm } from "./SurveysExternalForm.tsx";
import { useExternalSurvey } from "./useExternalSurvey.ts";

/** Whoever holds a link answers its form here, without an account. */
export function SurveysExternalPage() {
  const { token = "" } = useParams();
  // another link is another page
  return <ExternalPage key={token} token={token} />;
}

function ExternalPage({ token }: { token: string }) {
  const { t } = useTranslation("surveys");
  const { status, item, error, load, submit } = useExternalSurvey(token);
  const text = (key: string) => t(`surveys:pages.external.${key}`);
  const isSent = status === "submitted";
  return (
    <PageWrapper fullHeight isOverflow disableBackgroundLine>
      <ExternalTray isRow />
      <div className="h-fit w-full">
        <PageContainer maxWidth="public">
          {/* the name has its room before it comes */}
          <h1 className="box-content min-h-[1lh] pt-13 pb-4 text-center text-[24px]/8 font-bold tracking-[-0.025em] wrap-anywhere text-ink sm:px-20 sm:pt-7 sm:pb-6 sm:text-[32px]/10 sm:tracking-[-0.035em]">
            {item?.name}
          </h1>
          <div className="flex flex-col gap-3">
            {item?.description && !isSent && (
              <section className="rounded-lg border border-line bg-surface px-4 py-3 sm:px-5 sm:py-4">
                <MarkdownViewer text={item.description} className="text-base/6" />
              </section>
            )}
            {item?.isAnonymous && <Alert severity="info">{text("alert.isAnonymous")}</Alert>}
            {isSent ? (
              <Message icon={<CheckmarkCircleRegular className="text-success" />} title={text("finish.title")}>
                {text("finish.subtitle")}
              </Message>
            ) : item ? (
              <>
                {error && <Unsent error={error} />}
                <SurveysExternalForm data={item} onSubmit={submit} />
              </>
            ) : error ? (
              <Message icon={<ErrorCircleRegular />} isFailed title={text("error.title")}>
                {text("error.subtitle")}
                <Button variant="outlined" onClick={load} className="mt-3">
                  {t("core:components.loadFailed.reload")}
                </Button>
              </Message>
            ) : (
              <Skeleton />
            )}
          </div>
        </PageContainer>
      </div>
    </PageWrapper>
  );
}

type MessageProps = { icon: ReactNode; isFailed?: boolean; title: string; children: ReactNode };

const Message = ({ icon, isFailed = false, title, children }: MessageProps) => (
  <EmptyStateBox icon={icon} reason={isFailed ? "failed" : "nothing"} className="py-10 text-base">
    <h2 role="status" className="text-[20px]/7 font-bold tracking-[-0.02em] text-balance text-ink">
      {title}
    </h2>
    {children}
  </EmptyStateBox>
);

/** The answers are still there. It stays in sight beside the button below a long form. */
function Unsent({ error }: { error: RequestError }) {
  const { t } = useTranslation("surveys");
  const isGone = error.code === 404;
  return (
    <Alert severity="error" role="alert" className="sticky top-3 z-20 shadow-float">
      <strong className="block">{t("surveys:pages.external.error.title")}</strong>
      {!isGone && <span className="block">{getErrorMessage(error)}</span>}
      {t(`surveys:pages.external.error.${isGone ? "gone" : "unsent"}`)}
    </Alert>
  );
}

/** What the form will look like. */
const Skeleton = () => (
  <div aria-busy className="flex animate-pulse flex-col gap-3">
    {[120, 200, 300, 100].map((height) => (
      <div key={height} style={{ height }} className="rounded-lg bg-skeleton" />
    ))}
  </div>
);
