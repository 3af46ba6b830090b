/*
 * Reports the state of a sent invitation next to the recipient's address and lets the user copy
 * its link. The parent owns the copied state: a successful copy is reported through the callback,
 * and the icon changes once the parent passes the new value back.
 */
import { CheckmarkRegular, CopyRegular, InfoRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";

const texts = "core:components.inviteLink";

type UsersInviteLinkBoxProps = {
  /** Email address of the recipient. */
  value: string;
  link: string;
  /**
   * Only switches the icon and the tooltip. The button keeps working, so the link can be copied
   * again.
   */
  copied: boolean;
  onCopied?: () => void;
  /** Whether the invitation is still being sent. */
  disabled?: boolean;
  alertTitle?: string;
  notificationText?: string;
};

/** Shows that an invitation was sent, with a button that copies its link. */
export function UsersInviteLinkBox(props: UsersInviteLinkBoxProps) {
  const { t } = useTranslation("core");
  const { value, link, copied, onCopied, disabled = false } = props;
  // Resolved in a separate step because the default needs both the translation function and the
  // disabled flag. A title passed by the parent replaces both the "sending" and the "default"
  // text.
  const { alertTitle = t(`${texts}.alertTitle.${disabled ? "sending" : "default"}`) } = props;
  const { notificationText = t(`${texts}.notification.default`) } = props;
  const copy = useCopyText();
  const { show } = useSnackbarInitiator();

  async function copyLink() {
    // If copying fails, neither the callback nor the message follows, so the link is not shown as
    // copied.
    if (!(await copy(link))) return;
    onCopied?.();
    show({ message: notificationText });
  }
  // While disabled, the inert attribute blocks clicks and keyboard focus for the whole box, so a
  // link that is still empty cannot be copied.
  return (
    <div inert={disabled} aria-busy={disabled} className={disabled ? "cursor-wait opacity-50" : ""}>
      <Alert
        severity="info"
        icon={<InfoRegular fontSize={16} />}
        action={
          <TooltipIconButton title={t(`${texts}.tooltip.${copied ? "copied" : "copy"}`)} onClick={copyLink}>
            {copied ? <CheckmarkRegular fontSize={16} /> : <CopyRegular fontSize={16} />}
          </TooltipIconButton>
        }
      >
        {alertTitle} <span className="font-semibold wrap-anywhere">{value}</span>
      </Alert>
    </div>
  );
}
