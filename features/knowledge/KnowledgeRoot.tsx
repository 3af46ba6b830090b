import { Outlet, useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { usePageError } from "#core/state/usePageError.ts";
import { RecordFailed } from "#kit/section/RecordFailed.tsx";
import { useSectionRoot } from "#kit/section/useSectionRoot.ts";
import { knowledge, useArticle } from "./store.ts";
import { readTree } from "./tree/treeStore.ts";
import { useTreeCommands } from "./tree/useTree.ts";
import { useArticleSync } from "./useArticleSync.ts";

/** Keeps the tree up to date on all pages of the section. */
export function KnowledgeRoot() {
  const { item } = useArticle();
  const { pathname } = useLocation();
  const { ancestors, changeCount } = useAppSelector(readTree);
  const { refresh } = useTreeCommands();
  const { updatePageError } = usePageError();
  const retry = useSectionRoot({ path: "/knowledge", title: "knowledge:navMenu.knowledge", hooks: knowledge.hooks });

  useEffectOn(() => void refresh(), [ancestors, changeCount]);
  // debounced, because changing the access of a whole branch causes an event for each article
  const refreshSoon = useDebouncedCallback(() => refresh(item?.id));
  const syncArticle = useArticleSync();
  useServerEvents({
    "knowledge:item.update"(event) {
      syncArticle(event);
      refreshSoon();
    },
    [streamReopened]: refreshSoon,
  });

  const isEditing = !!item && pathname === `/knowledge/${item.id}/edit`;
  const canEdit = item?.access === "edit" || item?.access === "full";
  const isForbidden = isEditing && !canEdit;
  // only when the form opens: if the user loses the permission later, the form keeps its input, and saving shows an error
  useEffectOn(() => {
    if (isForbidden) updatePageError(403);
  }, [pathname, item?.id]);

  // only the form needs an error page; the article's page shows the error beside the tree
  return retry && pathname.endsWith("/edit") ? <RecordFailed url="/knowledge" retry={retry} /> : <Outlet />;
}
