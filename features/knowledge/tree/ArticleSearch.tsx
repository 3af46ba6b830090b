/*
 * Shows the search field for articles and the list of what was found. Both components take the
 * same `search` object, so the caller creates it once and hands it to the two. The field changes
 * the searched text and the names-only mode; the list reads the outcome and gives way to its
 * children while no search is active.
 */
import { Search20Regular, TextCaseTitle20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { ComponentProps, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { ArticleName } from "./KnowledgeTreeRow.tsx";
import type { ArticleSearch } from "./useArticleSearch.ts";

/**
 * Common start of the text keys used by both components.
 */
const texts = "knowledge:pages.list";

/** Searches the names and texts of articles, or only the names while the button in the field is highlighted. */
export function ArticleSearchField({
  search,
  ...props
}: { search: ArticleSearch } & Pick<ComponentProps<typeof SearchField>, "disableFormWrapper" | "className">) {
  const { t } = useTranslation("knowledge");
  const { isNamesOnly, toggleNamesOnly } = search;
  // The tooltip and the colour tell which mode is active, and a click switches to the other one.
  const namesOnlyButton = (
    <TooltipIconButton
      title={t(`${texts}.tooltip.${isNamesOnly ? "onlyNameSearch" : "allSearch"}`)}
      onClick={toggleNamesOnly}
      buttonProps={{ size: "small", className: isNamesOnly ? "text-accent-ink" : "" }}
    >
      <TextCaseTitle20Regular />
    </TooltipIconButton>
  );
  return (
    <SearchField
      placeholder={t(`${texts}.textField.placeholder.search`)}
      search={search.search}
      onChange={search.updateSearch}
      endAdornments={[namesOnlyButton]}
      {...props}
    />
  );
}

type FoundArticlesProps = Pick<ComponentProps<typeof ArticleName>, "onSelect" | "isLink"> & {
  search: ArticleSearch;
  /** Shown while no search is active. */
  children: ReactNode;
};

/** Lists the articles found by the search. */
export function FoundArticles({ search, children, ...nameProps }: FoundArticlesProps) {
  const { t } = useTranslation("knowledge");
  const { isSearching, list, status, total, page, changePage, load } = search;
  // Checked before the results, so that articles left in the list cannot replace the children once
  // the search has ended.
  if (!isSearching) return children;
  // The status counts only while nothing is listed, so found articles stay visible while a further
  // page loads or after it fails. With an empty list, an error offers a reload, any status but
  // `success` shows the skeleton, and only a finished search says that there are no articles.
  if (list.length === 0) {
    if (status === "error") return <EmptyList isFailed onReload={() => void load()} />;
    if (status !== "success") return <ListSkeletonRows />;
    return (
      <EmptyStateBox reason="noMatch" icon={<Search20Regular />}>
        {t(`${texts}.empty.title`)}
      </EmptyStateBox>
    );
  }
  // Further pages are appended to the list. With a total of 45 and 20 articles listed, the button
  // asks for the next page, and it disappears once all 45 are shown.
  return (
    <ul className="px-3 py-2">
      {list.map((article) => (
        <li key={article.id} className="relative flex h-8 items-center rounded-md px-2 hover:bg-hover max-sm:h-11">
          <ArticleName {...nameProps} id={article.id}>
            {article.name}
          </ArticleName>
        </li>
      ))}
      {total > list.length && (
        <li>
          <Button className="w-full" onClick={() => changePage(page + 1)}>
            {t("core:modals.selectModal.buttonLabel.loadMore")}
          </Button>
        </li>
      )}
    </ul>
  );
}
