/*
 * Provides a form field that picks one article in a dialog. The field shows the name of the chosen
 * article from the record store, while the dialog shows the tree or, during a search, the found
 * articles. Picking in either of them ends in `selectArticle`, which hands over the id and closes
 * the dialog.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAppSelector } from "#core/state/hooks.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { SelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { ArticleSearchField, FoundArticles } from "../tree/ArticleSearch.tsx";
import { KnowledgeTree } from "../tree/KnowledgeTree.tsx";
import { useArticleSearch } from "../tree/useArticleSearch.ts";

/** Shows the articles in a dialog as a tree with a search. */
function KnowledgeTreeSearch({ exclude, onSelect }: { exclude?: string[]; onSelect?: (id: string) => void }) {
  // The search gets the same exclusion as the tree below; otherwise an article hidden in the tree
  // could still be found and picked.
  const search = useArticleSearch(exclude);
  const { close } = useCurrentModal();
  function selectArticle(id: string) {
    onSelect?.(id);
    close();
  }
  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <div className="flex-none border-b border-line-raised px-5 pb-3">
        <ArticleSearchField disableFormWrapper search={search} />
      </div>
      <div className="min-h-0 flex-1 overflow-y-auto">
        <FoundArticles search={search} onSelect={selectArticle}>
          <KnowledgeTree exclude={exclude} onSelect={selectArticle} />
        </FoundArticles>
      </div>
    </div>
  );
}

type KnowledgeSingleSelectFieldProps = Pick<SelectFieldOptions, "label" | "onChange" | "markDirty" | "className"> & {
  name: string;
  /** Excludes this article and its descendants. */
  excludedId?: string;
};

/** Selects an article. */
export function KnowledgeSingleSelectField({ name, excludedId, ...props }: KnowledgeSingleSelectFieldProps) {
  const { t } = useTranslation("knowledge");
  // Selected from the store so that the name appears as soon as the record arrives. Until then the
  // name is undefined.
  const articles = useAppSelector(({ records }) => records.knowledgeArticle);
  // The memo keeps the same array between renders, so the search and the tree do not see a changed
  // exclusion each time.
  const exclude = useMemo(() => (excludedId ? [excludedId] : undefined), [excludedId]);
  const text = (key: string) => t(`knowledge:components.singleSelectField.${key}`);
  return (
    <SelectModalField
      {...props}
      fieldName={name}
      placeholder={text("placeholder")}
      dialogTitle={text("dialogTitle")}
      getSelectedName={(id) => articles?.[id]?.name}
      dialogComponent={({ onSelect }) => <KnowledgeTreeSearch exclude={exclude} onSelect={onSelect} />}
    />
  );
}
