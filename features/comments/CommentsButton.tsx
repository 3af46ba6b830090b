import { CommentRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { PendingCount } from "#kit/page/PageTabs.tsx";
import { useCommentsTotal, useLoadedThread, type CommentThread } from "./store.ts";

/** A sign with the number of comments at its corner. */
export const CommentsIcon = ({ total }: { total: number }) => (
  <span className="relative inline-flex">
    <CommentRegular fontSize={20} />
    <span className="absolute -top-2.5 left-3">
      <PendingCount count={total} />
    </span>
  </span>
);

/** What opens them is called so. The sign has no room for a large number. */
export function useCommentsLabel(total: number) {
  const { t } = useTranslation("comments");
  const title = t("comments:components.sideBar.title");
  return total ? `${title}: ${total}` : title;
}

type CommentsButtonProps = CommentThread & { isOpen: boolean; onClick: () => void };

/** Opens what is said beside one of several records on a page, and counts it. */
export function CommentsButton({ isOpen, onClick, ...place }: CommentsButtonProps) {
  useLoadedThread(place);
  const total = useCommentsTotal(place.entityId);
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
