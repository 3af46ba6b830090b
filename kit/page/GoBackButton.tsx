import { ArrowLeftRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { useRecordUrl } from "#core/navigation/useRecordUrl.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";

type GoBackButtonProps = {
  /** URL if the previous page is unknown. Defaults to the record to which the page belongs, such as "/users/1" on "/users/1/leaders". */
  to?: string | undefined;
  /** Label if the previous page is unknown. */
  text?: string;
  className?: string;
};

/** Links to the page from which the user came. */
export function GoBackButton({ to, text, className = "" }: GoBackButtonProps) {
  const { t } = useTranslation("core");
  const recordUrl = useRecordUrl();
  const target = useReturnTo({ noUrl: to ?? recordUrl, noTitle: text });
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
