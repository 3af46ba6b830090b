import { Edit16Regular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { createContext, memo, use } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import type { QuizQuestionCollection } from "#common/records/quizQuestion.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIcon } from "#kit/feedback/TellingMark.tsx";
import type { RowGrip } from "#kit/list/MovableRows.tsx";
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
        to={`${collections.address}/${id}/edit`}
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
  onChoose: (id: Id) => void;
  /** Whether several rows can be selected with check boxes. */
  multi?: boolean;
  canEdit?: boolean;
};

type CollectionRowProps = CollectionRowOptions & {
  collection: Pick<QuizQuestionCollection, "id" | "title" | "note">;
  depth?: number;
  isOpen?: boolean;
  onToggle?: (id: Id) => void;
  isChosen: boolean;
  grip?: RowGrip | "copy";
  carried?: number;
};

/** Level at which the dragged collection would be dropped. A context, so that only the placeholder row renders again. */
export const NestingDepth = createContext<number | undefined>(undefined);

function Row({ collection, depth = 0, isOpen = false, onToggle, isChosen, onChoose, multi, canEdit, grip, carried }: CollectionRowProps) {
  const { id, title, note } = collection;
  const held = grip && grip !== "copy" && grip.isPlace ? use(NestingDepth) : undefined;
  return (
    <TreeRow
      {...{ isOpen, grip, carried }}
      depth={held ?? depth}
      name={title}
      step={indentation}
      isCurrent={isChosen && !multi}
      onToggle={onToggle && (() => onToggle(id))}
    >
      <TreeRowName isCurrent={isChosen} onChoose={() => onChoose(id)}>
        {title}
      </TreeRowName>
      {canEdit && <EditLink {...{ id, title }} />}
      <CollectionNote note={note} />
      {multi && <TickBox isOn={isChosen} />}
    </TreeRow>
  );
}
export const CollectionRow = memo(Row);
