import { CommentRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { PendingCount } from "#kit/page/PageTabs.tsx";
import { useCommentsTotal, useThreadPreload, type CommentThread } from "./store.ts";

/** Shows an icon with the number of comments. */
export const CommentsIcon = ({ total }: { total: number }) => (
  <span className="relative inline-flex">
    <CommentRegular fontSize={20} />
    <span className="absolute -top-2.5 left-3">
      <PendingCount count={total} />
    </span>
  </span>
);

/** Returns the accessible label with the full number, for which the icon has no space. */
export function useCommentsLabel(total: number) {
  const { t } = useTranslation("comments");
  const title = t("comments:components.sideBar.title");
  return total ? `${title}: ${total}` : title;
}

type CommentsButtonProps = CommentThread & { isOpen: boolean; onClick: () => void };

/** Opens the comments on one of several records on a page, and shows their number. */
export function CommentsButton({ isOpen, onClick, ...thread }: CommentsButtonProps) {
  useThreadPreload(thread);
  const total = useCommentsTotal(thread.entityId);
  return (
    <TooltipIconButton
      title={useCommentsLabel(total)}
      onClick={onClick}
      buttonProps={{ "aria-pressed": isOpen, className: `sm:size-8 ${isOpen ? "bg-accent-soft text-accent-ink" : ""}` }}
    >
      <CommentsIcon total={total} />
    </TooltipIconButton>
  );
}
