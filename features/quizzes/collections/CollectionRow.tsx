import { Edit16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { createContext, memo, use } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import type { QuizQuestionCollection } from "#common/records/quizQuestion.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import type { RowDragProps } from "#kit/list/MovableRows.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { TickBox } from "#kit/select/TickBox.tsx";
import { TreeRow, TreeRowName } from "#kit/tree/TreeRow.tsx";
import { collections } from "../names.ts";
import { indentation } from "./projection.ts";

/** Shows the note of a collection in a tooltip. */
export const CollectionNote = ({ note }: Pick<QuizQuestionCollection, "note">) =>
  note && <TooltipIcon title={<MarkdownViewer text={note} />} label={note} className="relative z-10 text-faint" />;

function EditLink({ id, title }: Pick<QuizQuestionCollection, "id" | "title">) {
  const { t } = useTranslation("quizzes.collections");
  const text = t("quizzes.collections:components.tree.edit");
  return (
    <ClampedTooltip title={text}>
      <IconButton
        component={Link}
        to={`${collections.url}/${id}/edit`}
        aria-label={`${text} ${title}`}
        size="small"
        className="z-10 -my-1 flex-none opacity-0 group-hover/row:opacity-100 group-has-[:focus-visible]/row:opacity-100 pointer-coarse:opacity-100"
      >
        <Edit16Regular />
      </IconButton>
    </ClampedTooltip>
  );
}

export type CollectionRowOptions = {
  onSelect: (id: Id) => void;
  /** Whether several rows can be selected with check boxes. */
  multi?: boolean;
  canEdit?: boolean;
};

type CollectionRowProps = CollectionRowOptions & {
  collection: Pick<QuizQuestionCollection, "id" | "title" | "note">;
  depth?: number;
  isOpen?: boolean;
  onToggle?: (id: Id) => void;
  isSelected: boolean;
  /** "preview" is the row that follows the pointer. */
  dragProps?: RowDragProps | "preview";
  /** Number of collections that are dragged together: the collection and all below it. */
  draggedCount?: number;
};

/** Level at which the dragged collection would be dropped. A context, so that only the placeholder row renders again. */
export const NestingDepth = createContext<number | undefined>(undefined);

function Row({
  collection,
  depth = 0,
  isOpen = false,
  onToggle,
  isSelected,
  onSelect,
  multi,
  canEdit,
  dragProps,
  draggedCount,
}: CollectionRowProps) {
  const { id, title, note } = collection;
  const isPlaceholder = typeof dragProps === "object" && dragProps.isPlaceholder;
  const dropDepth = isPlaceholder ? use(NestingDepth) : undefined;
  return (
    <TreeRow
      {...{ isOpen, dragProps, draggedCount }}
      depth={dropDepth ?? depth}
      name={title}
      step={indentation}
      // highlights the selected row, unless there are check boxes
      isCurrent={isSelected && !multi}
      onToggle={onToggle && (() => onToggle(id))}
    >
      <TreeRowName isCurrent={isSelected} onSelect={() => onSelect(id)}>
        {title}
      </TreeRowName>
      {canEdit && <EditLink {...{ id, title }} />}
      <CollectionNote note={note} />
      {multi && <TickBox isOn={isSelected} />}
    </TreeRow>
  );
}
export const CollectionRow = memo(Row);
