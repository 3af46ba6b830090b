/*
 * Turns whatever a failed route threw into a page with a picture, a translated title, the raw
 * message and a button to the start page. The page brings its own `KitProviders`, and no back
 * button appears because `ErrorActions` gets no `back` text.
 */
import { useTranslation } from "react-i18next";
import { isRouteErrorResponse, useRouteError } from "react-router";
import { KitProviders } from "#kit/KitProviders.tsx";
import { MessagePage } from "#kit/page/MessagePage.tsx";
import { ErrorPicture, ErrorActions } from "./errorParts.tsx";

/**
 * Anything can be thrown, so each kind needs its own text: a route response with status 404 and
 * text "Not Found" gives "404 Not Found", an `Error` gives its message, and null gives "null".
 */
function messageOf(error: unknown) {
  if (isRouteErrorResponse(error)) return `${error.status} ${error.statusText}`;
  return error instanceof Error ? error.message : String(error);
}

/** Replaces the whole client if rendering a page fails. */
export function RouteErrorPage() {
  const { t } = useTranslation("core");
  const message = messageOf(useRouteError());
  const title = t("core:pages.notFound.somethingWentWrong");
  return (
    <KitProviders>
      <main className="h-full">
        <MessagePage
          picture={
            <div className="relative h-40 w-full">
              <ErrorPicture name="front-error" alt={title} className="mask-b-from-78% mask-b-to-86%" />
            </div>
          }
          title={title}
          texts={[t("core:pages.notFound.serverError")]}
        >
          <div className="flex flex-col items-center gap-6">
            <pre className="max-h-40 max-w-full overflow-auto rounded-md bg-press px-3 py-2 text-left text-xs whitespace-pre-wrap text-text">
              {message}
            </pre>
            <ErrorActions home={t("core:pages.notFound.goHome")} />
          </div>
        </MessagePage>
      </main>
    </KitProviders>
  );
}
