import { AttachRegular, Dismiss16Regular, Dismiss20Regular, MailRegular, MailTemplateRegular, SendFilled } from "@fluentui/react-icons";
import { formResolver } from "#kit/form/formResolver.ts";
import Button from "@mui/material/Button";
import IconButton from "@mui/material/IconButton";
import { use, useEffect, useMemo, useRef, useState, type KeyboardEvent, type SyntheticEvent } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { message as letter, type ChatType } from "#common/records/message.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { useCan } from "#core/session/useAuth.ts";
import { useFileUpload, type FileRecord } from "#features/files/public.ts";
import { fillForRecipient, TemplatesSelectButton } from "#features/templates/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import { rightTo } from "../rights.ts";
import { useKeptLetter, useMessageRequests, type ChatEntry } from "../store.ts";

const texts = "messages:components.messagesForm";
const { max } = letter.fields.message;
const exclude = ["link", "image"];

type MessageFormProps = { chat: ChatEntry; type: ChatType; disabled: boolean };

/** Writes a letter into the open chat. */
export function MessageForm({ chat, type, disabled }: MessageFormProps) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const { create, loadChat } = useMessageRequests();
  const { upload } = useFileUpload();
  const unsent = useKeptLetter(chat.id);
  const [isOpen, setOpen] = useState(false);
  const [files, setFiles] = useState<FileRecord[]>([]);
  const [uploads, setUploads] = useState(0);
  const [template, setTemplate] = useState<string>();
  const input = useRef<HTMLInputElement>(null);
  const sentAt = useRef(-1000);
  const schema = useMemo(
    () =>
      v.object({
        message: v.pipe(
          v.string(),
          v.trim(),
          v.nonEmpty(`${texts}.validation.message.required`),
          v.maxLength(max, t(`${texts}.validation.message.max`, { max })),
        ),
      }),
    [t],
  );
  const methods = useForm({ defaultValues: { message: "" }, resolver: formResolver(schema) });
  const { reset, getValues, handleSubmit, formState } = methods;

  const written = useLatest({ chatId: chat.id, files, keep: unsent.keep });
  const takeBack = () => {
    if (!unsent.letter || getValues("message").trim() || written.current.files.length > 0) return;
    reset({ message: unsent.letter.message }, { keepDefaultValues: true });
    setFiles(unsent.letter.files);
    setOpen(true);
    unsent.drop();
  };
  // attachments belong to the chat for which they were chosen
  useEffect(() => setFiles([]), [chat.id]);
  // the next one comes when the form is empty again
  useChangeEffect(takeBack, [unsent.letter, files]);
  // whoever leaves the page finds here what was begun
  useEffect(
    () => () => {
      const { chatId, files: held, keep } = written.current;
      const { message } = getValues();
      if (message.trim() || held.length > 0) keep(chatId, { message, files: held });
    },
    [written, getValues],
  );

  // a closed window would take it along
  const { block } = use(NavigationBlockContext);
  const isWritten = formState.isDirty || files.length > 0;
  useEffect(() => (isWritten ? block() : undefined), [isWritten, block]);

  async function send({ message }: { message: string }) {
    const sent = { message, files };
    reset({ message: "" });
    setFiles([]);
    const chat_id = chat.id;
    if (!(await create({ chat_id, message, files: files.map(({ id }) => id) }))) {
      unsent.keep(chat_id, sent);
      sentAt.current = -1000;
    }
    void loadChat(chat_id);
  }
  function submit(event: SyntheticEvent) {
    event.preventDefault();
    // the second half of a double click finds the form empty, and means nothing by it
    if (event.timeStamp - sentAt.current < 500) return;
    sentAt.current = event.timeStamp;
    void handleSubmit(send)();
  }
  const isBlocked = disabled || uploads > 0;

  async function attach(chosen: File[]) {
    const chatId = chat.id;
    setUploads((count) => count + 1);
    for (const file of chosen) {
      const options = { assignment: "file", mimeType: file.type, entityType: "candidates", payload: "messages" } as const;
      const { entities, result } = await upload(file, options);
      const sent = result.map((id) => entities.file![id] as unknown as FileRecord);
      if (written.current.chatId === chatId) setFiles((held) => [...held, ...sent]);
    }
    setUploads((count) => count - 1);
  }

  function press(event: KeyboardEvent) {
    if (event.key !== "Enter" || !(event.ctrlKey || event.metaKey)) return;
    if (!isBlocked) submit(event);
  }

  function write() {
    setOpen(true);
    setTimeout(() => methods.setFocus("message"));
  }
  if (type === "unknown" || !can(rightTo(type, "write"))) return null;
  if (!isOpen)
    return (
      <Button fullWidth startIcon={<MailRegular />} onClick={write} className="border border-dashed border-control-hover text-accent-ink">
        {t(`${texts}.button.write`)}
      </Button>
    );
  const attachTool = { name: "attach", title: t(`${texts}.tooltip.attach`), icon: <AttachRegular />, action: () => input.current!.click() };
  return (
    <DropZone
      label={t(`${texts}.dropFiles`)}
      onFiles={chat.candidates?.length === 1 && !disabled ? (dropped) => void attach(dropped) : undefined}
    >
      <FormWrapper methods={methods} goesOn formProps={{ onSubmit: submit, inert: disabled }} className={disabled ? "opacity-50" : ""}>
        <div className="mb-1.5 flex items-center gap-2">
          <span className="flex-none text-[13px] text-muted">{t(`${texts}.text`)}</span>
          <ul className="flex max-h-20 min-w-0 flex-1 flex-wrap gap-1 overflow-y-auto">
            {files.map(({ id, name, originalName }) => (
              <li key={id} className="flex max-w-full items-center gap-1 rounded-sm border border-line bg-press pl-1.5 text-xs text-ink">
                <span className="truncate">{originalName ?? name}</span>
                <button
                  type="button"
                  aria-label={t(`${texts}.tooltip.remove`, { name: originalName ?? name })}
                  className="flex size-5 flex-none items-center justify-center text-muted hover:text-ink"
                  onClick={() => setFiles(files.filter((file) => file.id !== id))}
                >
                  <Dismiss16Regular />
                </button>
              </li>
            ))}
          </ul>
          {can("templates.module.read") && (
            <TemplatesSelectButton onSelect={({ text }) => setTemplate(fillForRecipient(text, chat))}>
              <MailTemplateRegular />
            </TemplatesSelectButton>
          )}
          {uploads > 0 ? (
            <Spinner size={18} className="mx-2 flex-none text-muted" />
          ) : (
            <TooltipIconButton title={t(`${texts}.tooltip.close`)} onClick={() => setOpen(false)}>
              <Dismiss20Regular />
            </TooltipIconButton>
          )}
        </div>
        <TextEditor
          fieldName="message"
          aria-label={t(`${texts}.text`)}
          exclude={exclude}
          customToolbarIcon={["|", attachTool]}
          template={template}
          onSetTemplate={() => setTemplate(undefined)}
          onKeyDown={press}
          className="[&_textarea]:max-h-[30dvh] [&_textarea]:overflow-y-auto!"
          tabsEnd={
            <ClampedTooltip title={t(`${texts}.button.send`)}>
              <span className="my-1 flex">
                <IconButton
                  type="submit"
                  aria-label={t(`${texts}.button.send`)}
                  disabled={isBlocked}
                  className="size-8 rounded-md bg-accent text-on-accent disabled:opacity-50"
                >
                  <SendFilled fontSize={18} />
                </IconButton>
              </span>
            </ClampedTooltip>
          }
        />
      </FormWrapper>
      <input
        ref={input}
        type="file"
        multiple
        hidden
        onChange={({ target }) => {
          void attach([...target.files!]);
          target.value = "";
        }}
      />
    </DropZone>
  );
}
