import {
  Archive16Regular,
  ChevronDown16Regular,
  ChevronRight16Regular,
  Globe16Regular,
  LockClosed16Regular,
  ReOrderDotsVertical16Regular,
} from "@fluentui/react-icons";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { CountBadge } from "#kit/feedback/CountBadge.tsx";
import type { RowGrip } from "#kit/list/MovableRows.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { TreeRow } from "./rows.ts";

const texts = "knowledge:components.tree";
const step = 20;

/** Who reads the article, in a sign. */
function Openness({ status, isPublic }: KnowledgeArticle) {
  const { t } = useTranslation("knowledge");
  const [name, Icon] =
    status === "archived"
      ? (["archived", Archive16Regular] as const)
      : isPublic
        ? (["public", Globe16Regular] as const)
        : (["private", LockClosed16Regular] as const);
  return <Icon role="img" title={t(`${texts}.${name}`)} fontSize={14} className="flex-none opacity-80" />;
}

type NameProps = { id: Id; onChoose: (id: Id) => void; isLink?: boolean; isCurrent?: boolean; children: ReactNode };

/** The whole row leads to the article, or chooses it. */
export function ArticleName({ id, onChoose, isLink, isCurrent, children }: NameProps) {
  const look =
    "min-w-0 flex-1 rounded-md text-left after:absolute after:inset-0 after:rounded-md focus-visible:outline-0 " +
    "focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus";
  const name = (
    <OverflowText component="span" className="block text-inherit">
      {children}
    </OverflowText>
  );
  if (!isLink)
    return (
      <button type="button" className={look} onClick={() => onChoose(id)}>
        {name}
      </button>
    );
  return (
    <Link to={`/knowledge/${id}`} aria-current={isCurrent ? "page" : undefined} className={look} onClick={() => onChoose(id)}>
      {name}
    </Link>
  );
}

type KnowledgeTreeRowProps = Pick<NameProps, "onChoose" | "isLink" | "isCurrent"> & {
  row: TreeRow;
  isOpen: boolean;
  onToggle: (id: Id) => void;
  /** Given while articles can be moved; "copy" is the one that follows the pointer. */
  grip?: RowGrip | "copy";
  /** So many articles move with the copy, itself among them. */
  carried?: number;
};

const looks = {
  row: "text-text hover:bg-hover hover:text-ink",
  current:
    "bg-accent-soft font-semibold text-accent-ink before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-sm before:bg-accent-mark",
  place: "border border-dashed border-accent-focus bg-accent-soft *:opacity-0",
  copy: "cursor-grabbing border border-line-raised bg-raised text-ink shadow-float",
};

function Row({ row, isOpen, onToggle, grip, carried = 1, isCurrent, ...name }: KnowledgeTreeRowProps) {
  const { t } = useTranslation("knowledge");
  const { id, depth, article } = row;
  const held = grip === "copy" ? undefined : grip;
  const Chevron = isOpen ? ChevronDown16Regular : ChevronRight16Regular;
  return (
    <li
      ref={held?.ref}
      style={{ paddingLeft: 4 + depth * step }}
      className={`relative flex h-8 items-center gap-1.5 rounded-md pr-2 max-sm:h-11 ${grip ? "max-sm:gap-6" : ""} ${looks[grip === "copy" ? "copy" : held?.isPlace ? "place" : isCurrent ? "current" : "row"]}`}
    >
      {Array.from({ length: depth }, (_, level) => (
        <i key={level} aria-hidden className="absolute inset-y-0 w-px bg-line" style={{ left: 12 + level * step }} />
      ))}
      <button
        type="button"
        aria-label={`${t(`${texts}.buttons.${isOpen ? "expandLess" : "expandMore"}`)} ${article.name}`}
        aria-expanded={isOpen}
        className="relative z-10 -m-1 flex flex-none rounded-sm p-1 text-muted hover:text-ink max-sm:-m-3 max-sm:p-3"
        onClick={() => onToggle(id)}
      >
        <Chevron />
      </button>
      {grip && (
        <button
          type="button"
          ref={held?.handleRef}
          aria-label={`${t(`${texts}.buttons.drag`)} ${article.name}`}
          className="relative z-10 flex-none cursor-grab touch-none rounded-sm text-muted hover:text-ink max-sm:-m-3 max-sm:p-3"
        >
          <ReOrderDotsVertical16Regular />
        </button>
      )}
      <ArticleName {...name} id={id} isCurrent={isCurrent}>
        {article.name}
      </ArticleName>
      <Openness {...article} />
      {carried > 1 && <CountBadge className="absolute -top-2 -right-2 bg-badge">{carried}</CountBadge>}
    </li>
  );
}
export const KnowledgeTreeRow = memo(Row);
