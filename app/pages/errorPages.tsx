/*
 * Builds the full-page messages for refused access, a missing page, a server error and a period of
 * processing. The first three translate their texts and pass them to `ErrorPage`, which combines
 * the large status code with the back and start buttons. The processing page uses `MessagePage`
 * directly, with a loader and no buttons.
 */
import { useTranslation } from "react-i18next";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { MessagePage } from "#kit/page/MessagePage.tsx";
import { ErrorNumber, ErrorActions } from "./errorParts.tsx";

/**
 * Each code needs a picture of the same name, since `ErrorNumber` loads `/img/404.svg` for 404.
 */
type ErrorPageProps = { code: 403 | 404 | 500; title: string; ending?: string; back: string; home: string };

/**
 * The ending is joined to the visible title only; the picture's alternative text stays without it.
 * With no ending, the empty default leaves the title unchanged.
 */
const ErrorPage = ({ code, title, ending = "", back, home }: ErrorPageProps) => (
  <MessagePage picture={<ErrorNumber code={code} alt={title} />} title={title + ending}>
    <ErrorActions back={back} home={home} />
  </MessagePage>
);

export function Error403Page() {
  const { t } = useTranslation("core");
  const text = {
    title: t("core:pages.forbidden.forbidden"),
    back: t("core:pages.forbidden.goBack"),
    home: t("core:pages.forbidden.goHome"),
  };
  return <ErrorPage code={403} ending=" :(" {...text} />;
}

export function Error404Page() {
  const { t } = useTranslation("core");
  const text = {
    title: t("core:pages.notFound.pageNotFound"),
    back: t("core:pages.notFound.goBack"),
    home: t("core:pages.notFound.goHome"),
  };
  return <ErrorPage code={404} ending=" :(" {...text} />;
}

export function ServerErrorPage() {
  const { t } = useTranslation("core");
  const text = {
    title: t("core:pages.notFound.serverError"),
    back: t("core:pages.notFound.goBack"),
    home: t("core:pages.notFound.goHome"),
  };
  return <ErrorPage code={500} {...text} />;
}

/** Shown while the company's data is being replaced. Disappears automatically afterwards. */
export function Error503Page() {
  const { t } = useTranslation("core");
  return (
    <MessagePage
      picture={<LogoLoader width="72" height="72" />}
      title={t("core:pages.processing.title")}
      texts={[t("core:pages.processing.serverError"), t("core:pages.processing.description")]}
    />
  );
}
