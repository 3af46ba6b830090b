/*
 * Draws one article of the tree: its name, which links to the article or selects it, and an icon
 * for its visibility. The kit's TreeRow gets the depth, the open state and the drag props, while
 * the remaining props go on to the name.
 */
import { Archive16Regular, Globe16Regular, LockClosed16Regular } from "@fluentui/react-icons";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import type { RowDragProps } from "#kit/list/MovableRows.tsx";
import type { TreeRow as TreeEntry } from "#kit/tree/rows.ts";
import { TreeRow, TreeRowName } from "#kit/tree/TreeRow.tsx";

const texts = "knowledge:components.tree";

/**
 * The keys are the results of visibilityOf and also the last part of the text keys, so a new state
 * needs an icon, a text and a case there.
 */
const visibilityIcons = { archived: Archive16Regular, public: Globe16Regular, private: LockClosed16Regular };

function visibilityOf({ status, isPublic }: KnowledgeArticle) {
  // Checked first, so an archived article shows as archived even if isPublic is set.
  if (status === "archived") return "archived";
  return isPublic ? "public" : "private";
}

/** Shows an icon for who can read the article. */
function VisibilityIcon({ article }: { article: KnowledgeArticle }) {
  const { t } = useTranslation("knowledge");
  const name = visibilityOf(article);
  const Icon = visibilityIcons[name];
  return <Icon role="img" title={t(`${texts}.${name}`)} fontSize={14} className="flex-none opacity-80" />;
}

type NameProps = { id: Id; onSelect: (id: Id) => void; isLink?: boolean; isCurrent?: boolean; children: ReactNode };

/** Links to the article or selects it, across the whole row. */
export const ArticleName = ({ id, onSelect, isLink, ...name }: NameProps) => (
  <TreeRowName {...name} to={isLink ? `/knowledge/${id}` : undefined} onSelect={() => onSelect(id)} />
);

type KnowledgeTreeRowProps = Pick<NameProps, "onSelect" | "isLink" | "isCurrent"> & {
  row: TreeEntry<KnowledgeArticle>;
  isOpen: boolean;
  onToggle: (id: Id) => void;
  dragProps?: RowDragProps | "preview";
  draggedCount?: number;
};

/**
 * isCurrent is needed twice: by the row itself and, through nameProps, by the name.
 */
function Row({ row: { id, depth, record: article }, isOpen, onToggle, dragProps, draggedCount, ...nameProps }: KnowledgeTreeRowProps) {
  return (
    <TreeRow
      {...{ depth, isOpen, dragProps, draggedCount }}
      name={article.name}
      isCurrent={nameProps.isCurrent}
      onToggle={() => onToggle(id)}
    >
      <ArticleName {...nameProps} id={id}>
        {article.name}
      </ArticleName>
      <VisibilityIcon article={article} />
    </TreeRow>
  );
}
/**
 * memo compares props by identity, so callbacks should be stable. onToggle takes the id for this
 * reason: one function serves every row.
 */
export const KnowledgeTreeRow = memo(Row);
