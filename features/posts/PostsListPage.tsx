/*
 * Renders the posts with a search field, a filter drawer, paging and a comments sidebar. One hook
 * call supplies the list state as `records`, which feeds the tools menu, the search, the paging
 * and the reload. The phase derived from it picks what stands between the search field and the
 * paging: the rows, a spinner or a placeholder. The post operations go through the comments hook,
 * which returns handlers for the rows and the sidebar element.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { hasFilters } from "#core/requests/query.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { Paging } from "#kit/list/ListPage.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWithDrawer } from "#kit/page/PageWithDrawer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { useListTools } from "#kit/section/useListTools.ts";
import { listTexts } from "#kit/section/translationKeys.ts";
import { posts } from "./store.ts";
import { PostsList } from "./wall/PostsList.tsx";
import { useNewPosts } from "./wall/useNewPosts.ts";
import { usePostComments } from "./wall/usePostComments.tsx";

/**
 * Created once for the module, and the import callback keeps the filter definitions out of this
 * page's own code until they are needed.
 */
const filters = filterPanel(posts, () => import("./filters.ts"));
const text = listTexts(posts);
const managePermissions = ["posts.module.write"] as const;

/** Shows the company's news wall. */
export function PostsListPage() {
  const { t } = useTranslation("posts");
  const records = posts.hooks.useList();
  const { load: loadPost, remove } = posts.hooks.useOperations();
  // `tools` is a function that builds the menu items. It gets undefined instead of the toggle
  // under the same condition that leaves out the drawer, so the two cannot disagree.
  const tools = useListTools(posts, records);
  // the only filter is the author of a post
  const canFilter = useCan()("users.module.read");
  const [isFilterOpen, setFilterOpen] = useState(false);
  // Rows delete through `comments.removePost`, not through `remove`, so the hook that holds the
  // open post's id takes part in the removal.
  const comments = usePostComments(loadPost, remove);
  useNewPosts(records.load);
  const { list, status, search } = records;
  const phase = useListPhase(list.length, status);
  // Serves both the menu item and the drawer's `onClose`, so it relies on `onClose` being called
  // only while the drawer is open.
  const toggleFilter = () => setFilterOpen((isOpen) => !isOpen);
  // A search of spaces alone does not count: "  " is trimmed to "", and the result then depends on
  // the filters.
  const isFiltered = !!search.trim() || hasFilters(records.filters);

  return (
    <PageWrapper>
      {canFilter && (
        <PageWithDrawer open={isFilterOpen} onClose={toggleFilter} title={t(text.filter)} isSticky>
          {filters}
        </PageWithDrawer>
      )}
      <PageContainer maxWidth="wall">
        <PageTitleHeader
          title={t(text.title)}
          status={status}
          end={<ActionsMenu color="white" items={tools(canFilter ? toggleFilter : undefined)} />}
        />
        <SearchField
          withBg
          flexAuto={false}
          className="mb-2"
          placeholder={t(text.search)}
          search={search}
          onChange={records.updateSearch}
        />
        {phase === "rows" && (
          <PostsList
            list={list}
            permissions={managePermissions}
            onShowComments={comments.toggle}
            openCommentsPostId={comments.openId}
            onReaction={loadPost}
            onRemove={comments.removePost}
          />
        )}
        {phase === "waiting" && <Spinner className="mx-auto my-20 block!" />}
        {(phase === "empty" || phase === "failed") && (
          <div className="h-72 rounded-lg border border-line bg-surface">
            <EmptyList isFailed={phase === "failed"} isFiltered={isFiltered} onReload={records.load} />
          </div>
        )}
        <Paging records={records} />
      </PageContainer>
      {comments.sidebar}
    </PageWrapper>
  );
}
