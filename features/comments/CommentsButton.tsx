import { CommentRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { WaitingCount } from "#kit/page/PageTabs.tsx";
import { useCommentsTotal, useLoadedThread, type Place } from "./store.ts";

/** A sign with the number of comments at its corner. */
export const CommentsIcon = ({ total }: { total: number }) => (
  <span className="relative inline-flex">
    <CommentRegular fontSize={20} />
    <span className="absolute -top-2.5 left-3">
      <WaitingCount count={total} />
    </span>
  </span>
);

type CommentsButtonProps = Place & { isOpen: boolean; onClick: () => void };

/** Opens what is said beside one of several records on a page, and counts it. */
export function CommentsButton({ isOpen, onClick, ...place }: CommentsButtonProps) {
  const { t } = useTranslation("comments");
  useLoadedThread(place);
  return (
    <TooltipIconButton
      title={t("comments:components.sideBar.title")}
      onClick={onClick}
      buttonProps={{ "aria-pressed": isOpen, className: `sm:size-8 ${isOpen ? "bg-accent-soft text-accent-ink" : ""}` }}
    >
      <CommentsIcon total={useCommentsTotal(place.entityId)} />
    </TooltipIconButton>
  );
}
