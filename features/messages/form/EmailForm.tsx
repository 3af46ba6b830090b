/*
 * Builds the form in which an email of a chat is written, given attachments and sent. The values
 * live in one react-hook-form instance: the editor changes `message`, while finished uploads and
 * the remove buttons replace the `files` array. The send button and Ctrl/Cmd+Enter both end in
 * `submit`, which drops double clicks and starts `send`. That clears the form before the request,
 * so the user can go on writing while the email is on its way. Uploading and sending share the
 * `unsent` object that the parent passes in.
 */
import { AttachRegular, Dismiss20Regular, MailTemplateRegular, SendFilled } from "@fluentui/react-icons";
import { useMemo, useRef, useState, type KeyboardEvent, type SyntheticEvent } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { message as emailRecord } from "#common/records/message.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { Unsent } from "#core/state/unsent.ts";
import { useAttaching, type AttachedFile } from "#features/files/public.ts";
import { fillForRecipient, TemplatesSelectButton } from "#features/templates/public.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { formResolver } from "#kit/form/formResolver.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useSubmitWithSavedText } from "#kit/form/useSubmitWithSavedText.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useLoadChat, useMessageRequests, type ChatEntry, type ChatPeople, type EmailDraft } from "../store.ts";
import { EmailFiles } from "./EmailFiles.tsx";

const texts = "messages:components.messagesForm";
const { max } = emailRecord.fields.message;
const hiddenTools = ["link", "image"];

/** Time in milliseconds in which a second submit is ignored as a double click. */
const doubleClickTime = 500;

/**
 * Shared by every form instance as its default values, so it must not be mutated. `setFiles` is
 * therefore given a new array each time.
 */
const empty: EmailDraft = { message: "", files: [] };
/**
 * Spaces do not count as text, but one file is enough: "  " without files gives false, "  " with a
 * file gives true. The schema is stricter, because it also requires a text when there are files.
 */
const hasContent = ({ message, files }: EmailDraft) => !!message.trim() || files.length > 0;

function useEmailSchema() {
  // The schema is rebuilt only when `t` changes. Trimming comes before the checks, so a text of
  // spaces fails as missing and outer spaces do not count towards `max`. The message for `max` is
  // translated here because it needs the number filled in. The check of `files` accepts any entry
  // and serves only to give the array its type.
  const { t } = useTranslation("messages");
  return useMemo(
    () =>
      v.object({
        message: v.pipe(
          v.string(),
          v.trim(),
          v.nonEmpty(`${texts}.validation.message.required`),
          v.maxLength(max, t(`${texts}.validation.message.max`, { max })),
        ),
        files: v.array(v.custom<AttachedFile>(() => true)),
      }),
    [t],
  );
}

/** Returns the chat with its mailbox and its first correspondent, as sent with each email. */
function participantsOf({ id, account, candidates, users }: ChatEntry, type: ChatPeople) {
  // Sets just one of the two keys. For "users" with a first user of id "u1" the result is `{
  // user_id: "u1" }`; without a correspondent, the key is there but its value is undefined.
  const recipient = type === "users" ? { user_id: users?.[0]?.id } : { candidate_id: candidates?.[0]?.id };
  // The chat must already have its mailbox here, because `!` only satisfies the type checker and
  // does nothing at run time.
  return { chat_id: id, account_id: account!.id, ...recipient, to: type };
}

/**
 * Without a `control`, `useWatch` finds the form through react-hook-form's context, so this must
 * be rendered below the form's provider. As a component of its own, it subscribes to the text
 * without making the whole form render on each letter.
 */
const Preview = () => <MarkdownViewer text={useWatch({ name: "message" })} showsTags />;

type EmailFormProps = {
  chat: ChatEntry;
  type: ChatPeople;
  disabled: boolean;
  unsent: Unsent<EmailDraft>;
  focusOnMount: boolean;
  onClose: () => void;
};

/** Writes an email. The next one can be written while it is being sent. */
export function EmailForm({ chat, type, disabled, unsent, focusOnMount, onClose }: EmailFormProps) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const { create: sendEmail } = useMessageRequests();
  const loadChat = useLoadChat();
  // Holds a chosen template only until the editor reports that it has taken it. Going back to
  // undefined makes choosing the same template again a change of state.
  const [textToInsert, setTextToInsert] = useState<string>();
  // Time of the last accepted submit. With -Infinity the difference to any event is infinite, so
  // the first submit passes.
  const sentAt = useRef(-Infinity);
  const methods = useForm({ defaultValues: empty, resolver: formResolver(useEmailSchema()) });
  const files = useWatch({ control: methods.control, name: "files" });
  const setFiles = (next: AttachedFile[]) => methods.setValue("files", next, { shouldDirty: true });
  // The callback reads the files with `getValues` when an upload ends, not from the render in
  // which it began. Files that were removed or added in the meantime are thus respected.
  const { attach, isAttaching, selectFiles, input } = useAttaching(
    { entityType: "candidates", payload: "messages" },
    unsent,
    empty,
    (uploaded) => setFiles([...methods.getValues("files"), ...uploaded]),
  );
  // Sending waits for uploads, since an email sent earlier would go out without the file. The text
  // stays editable during that time.
  const isBlocked = disabled || isAttaching;
  // files can be selected in every chat, but dropped only in a chat with a single candidate
  const canDropFiles = chat.candidates?.length === 1 && !disabled;

  const send = useSubmitWithSavedText(unsent, methods, hasContent, async ({ message, files }) => {
    // The values to send are already in the arguments, so clearing the form does not lose them.
    methods.reset();
    const isSent = !!(await sendEmail({ ...participantsOf(chat, type), message, files: files.map(({ id }) => id) }));
    // allows another attempt immediately
    if (!isSent) sentAt.current = -Infinity;
    // Reloads the chat after a failure too, and without `await`, so the result is returned at
    // once.
    void loadChat(chat.id);
    return isSent;
  });
  function submit(event: SyntheticEvent) {
    // Comes before the check for double clicks, because an ignored submit must not trigger the
    // browser's own form submission either.
    event.preventDefault();
    // the first click already cleared the form, so the second one would only report a missing text
    if (event.timeStamp - sentAt.current < doubleClickTime) return;
    // Only accepted submits move this time, so ignored clicks do not prolong the wait. After a
    // submit at 1000, one at 1300 is dropped (300 < 500) and one at 1500 passes.
    sentAt.current = event.timeStamp;
    void send();
  }
  function handleKeyDown(event: KeyboardEvent) {
    // The shortcut does not go through the send button, so the button's `disabled` has no effect
    // on it and `isBlocked` is checked again. Enter alone is left to the editor.
    if (event.key === "Enter" && (event.ctrlKey || event.metaKey) && !isBlocked) submit(event);
  }

  return (
    <DropZone label={t(`${texts}.dropFiles`)} onFiles={canDropFiles ? attach : undefined}>
      <FormWrapper
        methods={methods}
        staysEditable
        focusOnMount={focusOnMount}
        formProps={{ onSubmit: submit, inert: disabled }}
        className={disabled ? "opacity-50" : ""}
      >
        <div className="mb-1.5 flex items-center gap-2">
          <span className="flex-none text-[13px] text-muted">{t(`${texts}.text`)}</span>
          <EmailFiles files={files} onRemove={({ id }) => setFiles(files.filter((file) => file.id !== id))} />
          {can("templates.module.read") && (
            <TemplatesSelectButton onSelect={({ text }) => setTextToInsert(fillForRecipient(text, chat))}>
              <MailTemplateRegular />
            </TemplatesSelectButton>
          )}
          {isAttaching ? (
            <Spinner size={18} className="mx-2 flex-none text-muted" />
          ) : (
            <TooltipIconButton title={t(`${texts}.tooltip.close`)} onClick={onClose}>
              <Dismiss20Regular />
            </TooltipIconButton>
          )}
        </div>
        <TextEditor
          fieldName="message"
          aria-label={t(`${texts}.text`)}
          exclude={hiddenTools}
          customToolbarIcon={["|", { name: "attach", title: t(`${texts}.tooltip.attach`), icon: <AttachRegular />, action: selectFiles }]}
          template={textToInsert}
          onSetTemplate={() => setTextToInsert(undefined)}
          onKeyDown={handleKeyDown}
          CustomPreview={<Preview />}
          className="[&_textarea]:max-h-[30dvh] [&_textarea]:overflow-y-auto!"
          tabsEnd={
            <span className="my-1 flex">
              <TooltipIconButton
                title={t(`${texts}.button.send`)}
                buttonProps={{
                  type: "submit",
                  disabled: isBlocked,
                  className: "size-8 rounded-md bg-accent text-on-accent disabled:opacity-50",
                }}
              >
                <SendFilled fontSize={18} />
              </TooltipIconButton>
            </span>
          }
        />
        {input}
      </FormWrapper>
    </DropZone>
  );
}
