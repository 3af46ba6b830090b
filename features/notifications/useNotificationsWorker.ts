import type { NoticeDeclaration } from "#common/notice.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { allNotices, featureOf, sayLine } from "./noticeParts.tsx";

/** What is said of a notice while it is news: in words of its own, or as the tray will tell it. */
function announce(notice: NoticeDeclaration, data: object) {
  const { words, message } = notice;
  const own = message && `${words}.${message(data)}`;
  if (own) return { title: translate(`${own}.title`), message: translate(`${own}.message`, { ...data }) };
  const lines = (notice.tells?.(data) ?? []).map((line) => sayLine(line, notice, translate));
  return { title: translate(`${words}.title`), message: lines.filter(Boolean).join(", ") };
}

/** Shows at once what somebody is told. */
export function useNotificationsWorker() {
  const { show } = useSnackbarInitiator();
  const follow = (notice: NoticeDeclaration) => async (payload: unknown) => {
    const data = (payload as { data?: object } | null)?.data;
    if (!data) return;
    await loadNamespaces(featureOf(notice));
    show(announce(notice, data), "info");
  };
  useServerEvents(Object.fromEntries(allNotices.map((notice) => [notice.type, follow(notice)])));
}
