/*
 * Renders one email of a chat as a list item. The raw message is decoded first, and the result
 * feeds the rest: the body chosen for display, the files that count as pictures, and the raw view
 * opened in a modal. The body then goes to one of three viewers, depending on whether it is HTML
 * and on whether the email was sent or received. A message that cannot be decoded is logged and
 * still gets its bubble with sender, date and files.
 */
import { CheckmarkRegular, ClockRegular } from "@fluentui/react-icons";
import { memo, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { FileImage, FilesListViewBox, useFileView } from "#features/files/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { HtmlViewer } from "#kit/markdown/HtmlViewer.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { DateText } from "#kit/text/DateText.tsx";
import { LinkedText } from "#kit/text/LinkedText.tsx";
import { permissionTo } from "../permissions.ts";
import type { EmailEntry } from "../store.ts";
import { decodeMailHtml, pickMailBody, type MailBody } from "./mail.ts";
import { MailViewer } from "./MailViewer.tsx";

const texts = "messages:components.messagesChat";

/** Elements that contain the text of an email. Only the first one is shown, since quotes and signatures follow it. */
const textElements = ["div", "p"];

/** Permission to download attachments: to read emails of candidates or of employees, either of which is enough. */
const readPermission = permissionTo("unknown", "read");

/** Decodes an email. Returns an empty text if that fails, so that the page keeps working. */
function decode({ messageRaw, message }: Pick<EmailEntry, "messageRaw" | "message">) {
  try {
    // `ChatView` leaves out emails without `messageRaw`, which is what the `!` relies on. The call
    // throws on invalid base64 and on content that decodes to nothing, and both cases end in the
    // catch below.
    const raw = decodeMailHtml(messageRaw!);
    // The full HTML is kept next to the body because the body may be just `message`: a mail that
    // contains `<html` or is longer than 30,000 characters gives `{ text: message }`, yet its
    // pictures and raw view still need the original markup.
    return { raw, body: pickMailBody(raw, message) };
  } catch (error) {
    console.error("Decode error:", error);
    return { raw: "", body: { text: "" } };
  }
}

type EmailTextProps = { body: MailBody; message: string; isSent: boolean; pictures: NonNullable<EmailEntry["files"]> };

/** Shows the text of an email, with the pictures inside it. */
function EmailText({ body, message, isSent, pictures }: EmailTextProps) {
  const { src } = useFileView();
  // The two variants of `MailBody` have no tag field, so the presence of `html` tells them apart.
  // The pictures are keyed by the reference used in the markup: a file with the id `7` becomes the
  // entry `cid:7` with its URL as the value.
  if ("html" in body)
    return (
      <HtmlViewer
        html={body.html}
        firstOf={textElements}
        plain={message}
        pictures={Object.fromEntries(pictures.map((picture) => [`cid:${picture.id}`, src(picture.id)]))}
        className="max-w-full overflow-x-auto text-[13px]/5"
      />
    );
  // Only the text of sent emails is treated as Markdown. Pictures are not placed here, but they
  // remain in the list of files at the end of the bubble.
  if (isSent) return <MarkdownViewer text={body.text} showsTags className="max-w-full overflow-x-auto text-[13px]/5" />;
  // Plain text has no `cid:` references to put the pictures at, so they follow it in the order of
  // the files.
  return (
    <>
      <LinkedText text={body.text} className="max-w-full text-[13px]/5" />
      {pictures.map((picture) => (
        <FileImage key={picture.id} id={picture.id} alt={picture.name} className="max-h-80 max-w-full self-start" />
      ))}
    </>
  );
}

/** Shows an email of a chat. Emails sent by the company are on the right; `mailbox` is the company's address in this chat. */
export const Bubble = memo(function Bubble({ email, mailbox }: { email: EmailEntry; mailbox?: string }) {
  const { t } = useTranslation("messages");
  const { timezone } = useTimezone();
  const { open } = useModalManager();
  const { id, messageType, messageRaw, message, from, status, createdAt, missingFiles = [] } = email;
  const files = email.files ?? [];
  // Depends on the two strings and not on `email`, so a new object with the same content is not
  // decoded again.
  const { raw, body } = useMemo(() => decode({ messageRaw, message }), [messageRaw, message]);
  // A picture must be an image and be referred to by the mail. If `raw` contains `cid:7`, an image
  // with the id `7` qualifies, while a PDF with that id or an image without a reference is only
  // listed as a file.
  const pictures = files.filter((file) => file.mimetype.startsWith("image/") && raw.includes(`cid:${file.id}`));
  const isSent = messageType === "sent";
  // Unlike `isSent`, false if the mailbox was removed.
  const isFromMailbox = from === mailbox;
  const bubbleStyle = isSent ? "self-end rounded-br-none border-transparent bg-press" : "self-start rounded-bl-none border-line bg-surface";
  // Hands over ids instead of URLs, since `MailViewer` fetches the pictures itself and embeds them
  // as data.
  const showRaw = () =>
    open({
      id: `mail-${id}`,
      title: t("messages:modals.viewRaw.title"),
      component: <MailViewer raw={raw} pictures={pictures.map((picture) => picture.id)} />,
      dialogProps: { maxWidth: false, fullWidth: true },
    });
  return (
    <li
      data-message={id}
      className={`group flex w-fit max-w-full min-w-0 flex-col gap-1 rounded-lg border px-4 py-2.5 lg:max-w-4/5 ${bubbleStyle} motion-safe:animate-[appear_200ms]`}
    >
      <span className={`text-[13px] font-semibold wrap-anywhere ${isFromMailbox ? "text-accent-ink" : "text-ink"}`}>{from}</span>
      <EmailText {...{ body, message, isSent, pictures }} />
      <div className="flex items-center gap-2 text-xs text-muted">
        {isFromMailbox && (
          <ActionIcon
            icon={status === "success" ? CheckmarkRegular : ClockRegular}
            title={t(`${texts}.status.${status}`)}
            color={status === "error" ? "red" : undefined}
          />
        )}
        <DateText value={createdAt} timezone={timezone} />
        <button
          type="button"
          onClick={showRaw}
          className="ml-auto rounded-sm pl-4 font-semibold text-accent-ink opacity-0 group-hover:opacity-100 hover:underline focus-visible:opacity-100 [@media(hover:none)]:opacity-100"
        >
          {t(`${texts}.buttons.viewRaw`)}
        </button>
      </div>
      {missingFiles.length > 0 && (
        <p className="text-xs text-error">{t(`${texts}.informText.missingFiles`, { files: missingFiles.join(", ") })}</p>
      )}
      {files.length > 0 && (
        <FilesListViewBox title="" fullList files={files} permissionsDownload={readPermission} className="border-line bg-surface" />
      )}
    </li>
  );
});
