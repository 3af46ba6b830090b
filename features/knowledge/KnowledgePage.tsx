/*
 * Lays out the knowledge section: a drawer with the article search and the tree, and beside it the
 * article from the URL or the top articles. The route's id decides what the main area shows, which
 * entry of the tree is current and what the reload button loads. The page holds two switches, one
 * for the open tree and one for sorting; the sorting switch is flipped by a header action and read
 * by the tree. Selecting an article in the tree or the search results runs the same handler, which
 * closes the drawer on narrow screens.
 */
import { ArrowSort20Regular } from "@fluentui/react-icons";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { useCallback, useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { ColumnDrawer } from "#kit/drawer/ColumnDrawer.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ArticleBox, ArticleSkeleton, TopArticles } from "./article/ArticleBox.tsx";
import { useArticleCommands } from "./article/articleCommands.tsx";
import { useArticle } from "./store.ts";
import { ArticleSearchField, FoundArticles } from "./tree/ArticleSearch.tsx";
import { KnowledgeTree } from "./tree/KnowledgeTree.tsx";
import { useArticleSearch } from "./tree/useArticleSearch.ts";
import { useTree, useTreeCommands } from "./tree/useTree.ts";

/** Returns the page's actions: sort, reload and add articles. */
function useTools(isSorting: boolean, toggleSorting: () => void) {
  const { t } = useTranslation("knowledge");
  const can = useCan();
  const { id, status, load } = useArticle();
  const tree = useTree();
  const { refresh } = useTreeCommands();
  const caption = (name: string) => t(`knowledge:pages.list.tooltip.${name}`);
  // Must test `id` in the same way as the reload action below, so that the button shows the
  // progress of what it loads. Any other status, an error too, is passed on as "success": a failed
  // article, for example, leaves the button ready for another try.
  const isLoading = (id ? status : tree.status) === "loading";
  return [
    {
      type: "action" as const,
      text: caption("toggleSorting"),
      tooltip: caption("toggleSorting"),
      icon: <ArrowSort20Regular />,
      separate: "md" as const,
      animate: "ping" as const,
      isAnimate: isSorting,
      color: isSorting ? ("error" as const) : undefined,
      show: can("knowledge.module.fullAccess"),
      action: toggleSorting,
    },
    ...listTools({
      list: { load: () => (id ? load() : refresh()), status: isLoading ? "loading" : "success" },
      reload: caption("reloadList"),
      add: can("knowledge.module.create") ? caption("addKnowledgeArticle") : undefined,
      addUrl: "/knowledge/new",
    }),
  ];
}

/** Shows the article in the URL. Without one, lists the top articles. */
function OpenArticle() {
  const { id } = useParams();
  // The order of the checks matters. An article that is already there stays visible when a reload
  // fails, and only then does `isFailed` matter. The key remounts the box for another article, so
  // no state inside it carries over.
  const { item: article, status, isDeleted, load } = useArticle();
  if (article) return <ArticleBox key={article.id} article={article} isFailed={status === "error"} onReload={load} />;
  // A deleted article falls back to the top articles although its id is still in the URL.
  if (!id || isDeleted) return <TopArticles />;
  // From here on there is an id but no article. Every status except "error" shows the skeleton, so
  // nothing flashes before loading has begun.
  return status === "error" ? <LoadErrorMessage retry={load} /> : <ArticleSkeleton />;
}

/** Shows the tree of articles beside the open one. */
export function KnowledgePage() {
  const { t } = useTranslation("knowledge");
  const { id } = useParams();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  // on narrow pages the tree covers the article, so it starts closed if one is open
  const [isTreeOpen, setTreeOpen] = useState(!isNarrow || !id);
  // Lives here because the header action changes it while the tree in the drawer uses it.
  const [isSorting, setSorting] = useState(false);
  const { item: article } = useArticle();
  const search = useArticleSearch();
  const commandsOf = useArticleCommands();
  const tools = useTools(isSorting, () => setSorting(!isSorting));
  const scrollBox = useRef<HTMLDivElement>(null);

  // The scroll box stays mounted when the article changes, so without the reset a new article
  // would open at the previous one's scroll position. Leaving an article also reopens the tree;
  // moving from one article to another leaves the drawer as it is.
  useEffect(() => {
    if (!id) setTreeOpen(true);
    scrollBox.current?.scrollTo(0, 0);
  }, [id]);
  const toggleTree = () => setTreeOpen(!isTreeOpen);
  // Keeps its identity until the width crosses the breakpoint. On wide pages it does nothing,
  // since the tree and the article fit side by side.
  const handleSelect = useCallback(() => isNarrow && setTreeOpen(false), [isNarrow]);

  return (
    <PageWrapper fullHeight>
      <PageContainer fullHeight>
        <div className="contents print:hidden">
          <PageTitleHeader title={t("knowledge:pages.list.pageTitle.knowledge")} end={<ActionsMenu items={tools} color="white" />} />
        </div>
        <PageBody asPaper disablePadding fullHeight>
          <ColumnDrawer
            isHeightFull
            drawerContentCustomHeight="h-full"
            leftDrawer={{
              open: isTreeOpen,
              width: "small",
              toolbar: { children: <ArticleSearchField search={search} className="border-b-0" />, onLeftDrawer: toggleTree },
              children: (
                <FoundArticles isLink search={search} onSelect={handleSelect}>
                  <KnowledgeTree isLink onSelect={handleSelect} current={id} isSorting={isSorting} />
                </FoundArticles>
              ),
            }}
            toolbar={{
              onLeftDrawer: toggleTree,
              children: article && (
                <div className="ml-auto flex items-center gap-1">
                  <ActionsMenu id={article.id} items={commandsOf(article)} />
                </div>
              ),
            }}
          >
            <div ref={scrollBox} className="min-h-0 flex-1 overflow-y-auto">
              <OpenArticle />
            </div>
          </ColumnDrawer>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
