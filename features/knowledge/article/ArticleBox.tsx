/*
 * Renders the main area of the knowledge section: an article with links to its children, the list
 * of top articles, or a placeholder while loading. An article's name can appear before its text,
 * so the text has its own loading and error states. Child and top-level ids come from the tree's
 * levels in the store, which keeps these links in step with the tree.
 */
import type { MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { BlockEditor } from "#editor/BlockEditor.tsx";
import { useAppSelector } from "#core/state/hooks.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import type { Article } from "../store.ts";
import { rootKey } from "#kit/tree/rows.ts";
import { readTree } from "../tree/treeStore.ts";
import { ArticleLinks } from "./ArticleLinks.tsx";

/**
 * Shared by the article, the top articles and the skeleton, so the column does not jump when one
 * replaces another.
 */
const sheet = "mx-auto w-full max-w-[768px] px-5 py-6 lg:px-8 lg:py-8";

/** Opens links to other articles in the same tab, unlike other links in documents. */
function useOpenArticleLinks() {
  const navigate = useNavigate();
  return (event: MouseEvent) => {
    // The click may land on an element inside the link, such as bold text, hence `closest`. The
    // attribute is read as written, so a full address with a host does not match the check below
    // and is left to the browser.
    const path = (event.target as Element).closest("a")?.getAttribute("href");
    if (!path?.startsWith("/knowledge/")) return;
    // With one of these keys held, the browser's own handling of the link is kept.
    const opensNewTab = event.ctrlKey || event.metaKey || event.shiftKey;
    if (opensNewTab) return;
    // Without this the browser would follow the link as well.
    event.preventDefault();
    void navigate(path);
  };
}

type ArticleProps = { article: Article; isFailed: boolean; onReload: () => void };

/**
 * Content wins over a failure: if a reload fails, the text loaded earlier stays. The error shows
 * only when there is no text at all.
 */
function ArticleText({ article, isFailed, onReload }: ArticleProps) {
  if (article.content) return <BlockEditor name="text" readOnly text={article.content.text} />;
  return isFailed ? <LoadErrorMessage retry={onReload} /> : <Lines widths={textWidths} />;
}

/** Shows an article with links to those below it. */
export function ArticleBox(props: ArticleProps) {
  const { article } = props;
  const { t } = useTranslation("knowledge");
  // The tree's level comes first, and the article's own list is used only while that level is not
  // loaded. An empty level counts as loaded: with [] in the tree and one id in the article, no
  // links are shown.
  const children = useAppSelector((state) => readTree(state).levels[article.id]) ?? article.children ?? [];
  const openArticleLink = useOpenArticleLinks();
  return (
    <article className={sheet} aria-labelledby="article-name">
      <h2 id="article-name" className="mb-5 text-[32px]/10 font-bold tracking-[-0.035em] wrap-anywhere text-ink">
        {article.name}
      </h2>
      {/* oxlint-disable-next-line jsx-a11y/no-static-element-interactions, jsx-a11y/click-events-have-key-events -- handles clicks on links inside */}
      <div onClick={openArticleLink}>
        <ArticleText {...props} />
      </div>
      {children.length > 0 && (
        <section className="mt-8 border-t border-line pt-5">
          <h3 className="mb-2 text-[14px]/5 font-bold text-ink">{t("knowledge:components.mainInfoBox.childArticles")}</h3>
          <ArticleLinks ids={children} />
        </section>
      )}
    </article>
  );
}

/** Lists the articles at the top of the tree. */
export function TopArticles() {
  const { t } = useTranslation("knowledge");
  // Undefined until the top level has loaded; then only the heading shows, so the empty message
  // cannot appear too early.
  const ids = useAppSelector((state) => readTree(state).levels[rootKey]);
  return (
    <section className={sheet}>
      <h2 className="mb-4 text-[24px]/8 font-bold tracking-[-0.02em] text-ink">{t("knowledge:components.mainInfoBox.root")}</h2>
      {ids?.length === 0 ? <EmptyList>{t("knowledge:pages.list.empty.title")}</EmptyList> : ids && <ArticleLinks ids={ids} />}
    </section>
  );
}

/**
 * Each string is also a React key, so no two may be equal; the second full-width line differs by
 * its margin.
 */
const textWidths = ["w-full", "w-11/12", "w-4/5", "w-full mt-6", "w-3/4"];

const Lines = ({ widths }: { widths: string[] }) => (
  <div aria-hidden className="animate-pulse">
    {widths.map((width) => (
      <div key={width} className={`mb-3 h-3 rounded-sm bg-skeleton ${width}`} />
    ))}
  </div>
);

/**
 * The extra first width stands in for the heading, followed by the same lines as for a missing
 * text.
 */
export const ArticleSkeleton = () => (
  <div className={sheet}>
    <Lines widths={["w-1/2 h-6 mb-6", ...textWidths]} />
  </div>
);
