import { CheckmarkCircleRegular, ErrorCircleRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { getErrorMessage, type RequestError } from "#core/requests/errors.ts";
import { LinkMessage, LinkPage, LinkText } from "#kit/page/LinkPage.tsx";
import { SurveysExternalForm } from "./SurveysExternalForm.tsx";
import { useExternalSurvey } from "./useExternalSurvey.ts";

/** Public page on which the holder of a link answers a survey without an account. */
export function SurveysExternalPage() {
  const { token = "" } = useParams();
  // resets all state when the link changes
  return <ExternalPage key={token} token={token} />;
}

function ExternalPage({ token }: { token: string }) {
  const { t } = useTranslation("surveys");
  const { isSent, item, error, load, submit } = useExternalSurvey(token);
  const text = (key: string) => t(`surveys:pages.external.${key}`);
  function content() {
    if (isSent)
      return (
        <LinkMessage icon={<CheckmarkCircleRegular className="text-success" />} title={text("finish.title")}>
          {text("finish.subtitle")}
        </LinkMessage>
      );
    if (item)
      return (
        <>
          {error && <SendError error={error} />}
          <SurveysExternalForm data={item} token={token} onSubmit={submit} />
        </>
      );
    if (!error) return <Skeleton />;
    return (
      <LinkMessage icon={<ErrorCircleRegular />} isFailed title={text("error.title")}>
        {text("error.subtitle")}
        <Button variant="outlined" onClick={load} className="mt-3">
          {t("core:components.loadFailed.reload")}
        </Button>
      </LinkMessage>
    );
  }
  return (
    <LinkPage name={item?.name}>
      {!isSent && <LinkText text={item?.description} />}
      {item?.isAnonymous && <Alert severity="info">{text("alert.isAnonymous")}</Alert>}
      {content()}
    </LinkPage>
  );
}

/** Tells the user that the answers were not sent but are kept. Sticky, so that it is visible next to the button below a long form. */
function SendError({ error }: { error: RequestError }) {
  const { t } = useTranslation("surveys");
  const isDeleted = error.code === 404;
  return (
    <Alert severity="error" role="alert" className="sticky top-3 z-20 shadow-float">
      <strong className="block">{t("surveys:pages.external.error.title")}</strong>
      {!isDeleted && <span className="block">{getErrorMessage(error)}</span>}
      {t(`surveys:pages.external.error.${isDeleted ? "gone" : "unsent"}`)}
    </Alert>
  );
}

/** Placeholder while the survey is loading. */
const Skeleton = () => (
  <div aria-busy className="flex animate-pulse flex-col gap-3">
    {[120, 200, 300, 100].map((height) => (
      <div key={height} style={{ height }} className="rounded-lg bg-skeleton" />
    ))}
  </div>
);
