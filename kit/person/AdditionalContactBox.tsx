/*
 * Turns a person's contacts into the rows of an `InfoBox`. The type of a contact selects its icon
 * and tooltip, while its flag, its note and a copy button become the actions of the row. Copying
 * is confirmed by a message in the snackbar.
 */
import { AlertUrgentRegular, NoteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "../card/InfoBox.tsx";
import { contactTypeIcons } from "../constants/contactTypeIcons.ts";
import { CopyLinkButton } from "../feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import type { Contact } from "./AdditionalContactInfo.tsx";
import { TooltipIcon } from "../feedback/TooltipIcon.tsx";

const texts = "core:components.additionalContactBox";

/**
 * `title` replaces the translated heading, and `status` goes to `InfoBox` unchanged.
 */
type AdditionalContactBoxProps = { list?: Contact[] | null; title?: string; status?: RequestStatus };

/** Card with a person's further contacts. */
export function AdditionalContactBox({ list, title, status }: AdditionalContactBoxProps) {
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  // A null or missing list becomes an empty one. Types without an icon of their own get that of
  // `other`. Contacts that are not primary or have no note leave falsy entries in `actions`.
  return (
    <InfoBox
      title={title ?? t(`${texts}.title`)}
      status={status}
      list={(list ?? []).map(({ type, value, note, primary }) => ({
        icon: contactTypeIcons[type] ?? contactTypeIcons.other,
        tooltip: t(`${texts}.iconTooltip.${type || "other"}`),
        text: value,
        actions: [
          primary && <TooltipIcon key="primary" icon={AlertUrgentRegular} title={t(`${texts}.tooltip.primary`)} />,
          note && <TooltipIcon key="note" icon={NoteRegular} title={note} />,
          <CopyLinkButton
            key="copy"
            link={value}
            tooltip={t(`${texts}.iconTooltip.copyContact`)}
            onCopy={() => show({ message: t(`${texts}.copied`) }, "info")}
          />,
        ],
      }))}
    />
  );
}
