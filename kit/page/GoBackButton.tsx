import { ArrowLeftRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";

/** Links to the page from which the user came. If it is unknown, links to `to` with the label `text`. */
export function GoBackButton({ to = "../", text, className = "" }: { to?: string; text?: string; className?: string }) {
  const { t } = useTranslation("core");
  const target = useReturnTo({ noUrl: to, noTitle: text });
  return (
    <Link
      to={target.to}
      state={backNavigation}
      className={`relative inline-flex h-6 max-w-full items-center gap-1 self-start rounded-sm text-xs text-muted hover:text-ink max-sm:after:absolute max-sm:after:-inset-2 print:hidden ${className}`}
    >
      <ArrowLeftRegular fontSize={16} className="flex-none" />
      <span className="truncate">{target.title || t("core:components.goBackButton.backToPrevious")}</span>
    </Link>
  );
}
