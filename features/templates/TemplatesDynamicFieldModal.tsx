/*
 * Offers the recipient fields of an email template in a dialog, each with two ways to use it.
 * Clicking the row hands the field to the caller, which inserts it in the text; the button beside
 * it copies the field instead. Both ways end by closing the dialog.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { templateFullNameField, templateNameField } from "#common/records/template.ts";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

/**
 * The dialog keeps no state of its own: the caller stores the chosen field and does the closing.
 */
type TemplatesDynamicFieldModalProps = {
  handleClick: (field: string) => void;
  handleClose: () => void;
};

/** Fields by the translation key of their caption. */
const fields = { useRecipientName: templateNameField, useRecipientFullName: templateFullNameField };

/** Lists the fields that an email template can contain, to insert or copy them. */
export function TemplatesDynamicFieldModal({ handleClick, handleClose }: TemplatesDynamicFieldModalProps) {
  // The captions of the copy button and its message come from `core`, so both namespaces are
  // loaded.
  const { t } = useTranslation(["templates", "core"]);
  const { show } = useSnackbarInitiator();
  // `TemplateTextField` stores the field in its state, from where the editor takes it.
  function selectField(field: string) {
    handleClick(field);
    handleClose();
  }
  // Does not call `handleClick`, so copying leaves the text of the template unchanged.
  function showCopied() {
    show({ title: t("core:components.mainInfoBox.copied") }, "info");
    handleClose();
  }
  return (
    <div className="flex flex-col gap-3 px-5 pb-5">
      <Alert severity="info" variant="outlined">
        {t("templates:modals.templateForm.alert")}
      </Alert>
      <ul>
        {Object.entries(fields).map(([captionKey, field]) => (
          <li key={field} className="flex items-center gap-2 border-b border-line-soft py-1 last:border-b-0">
            <button
              type="button"
              onClick={() => selectField(field)}
              className="flex min-h-9 min-w-0 flex-1 flex-wrap items-center justify-between gap-x-3 rounded-md px-3 text-left text-ink hover:bg-hover"
            >
              {t(`templates:modals.templateForm.${captionKey}`)}
              <code className="text-muted">{field}</code>
            </button>
            <CopyLinkButton link={field} tooltip={t("core:components.inviteLink.tooltip.copy")} onCopy={showCopied} />
          </li>
        ))}
      </ul>
    </div>
  );
}
