/*
 * Renders the form for a new comment and sends it with its attached files. Text and files live in
 * one form state; uploads add to it, the chips show it, and submitting passes it to `create`. The
 * same state is the draft saved under the id of the record, so a failed request loses nothing. The
 * text schema and the keyboard handler are also used by the form that edits a comment.
 */
import { comment } from "#common/records/comment.ts";
import { formResolver } from "#kit/form/formResolver.ts";
import { AttachRegular, SendRegular } from "@fluentui/react-icons";
import type { KeyboardEvent } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useCan } from "#core/session/useAuth.ts";
import { useAttaching, type AttachedFile } from "#features/files/public.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { useSubmitWithSavedText } from "#kit/form/useSubmitWithSavedText.ts";
import { ChipLabel } from "#kit/list/ChipLabel.tsx";
import { useComments, useCommentSending, useUnsentComment, type CommentThread, type CommentDraft } from "./store.ts";

const texts = "comments:components.form";

/**
 * Trims before measuring, so spaces around the text do not count towards the maximum.
 */
export const textSchema = v.pipe(v.string(), v.trim(), v.maxLength(comment.fields.text.max, `${texts}.validation.text.max`));
/**
 * Either part is enough: a file without text passes, while "   " without files is trimmed to ""
 * and fails. The check needs both fields and so runs on the object; `forward` moves its error to
 * `text`, where the field can show it.
 */
const rules = v.pipe(
  v.object({ text: textSchema, files: v.array(v.custom<AttachedFile>(() => true)) }),
  v.forward(
    v.check((sent) => !!sent.text || sent.files.length > 0, `${texts}.validation.text.required`),
    ["text"],
  ),
);

const empty: CommentDraft = { text: "", files: [] };
/**
 * Trims by itself, so a draft of only spaces and no files counts as empty.
 */
const hasContent = ({ text, files }: CommentDraft) => !!text.trim() || files.length > 0;

/** Submits the form on Ctrl+Enter; Enter starts a new line. */
export function sendOnCtrlEnter({ key, ctrlKey, metaKey, currentTarget }: KeyboardEvent<HTMLTextAreaElement>) {
  // `requestSubmit` fires the submit event, so the form's own handler runs; `submit()` would
  // bypass it. `metaKey` is the Command key on a Mac.
  if (key === "Enter" && (ctrlKey || metaKey)) currentTarget.form?.requestSubmit();
}

/** Creates a comment, with optional files. An unsent text is kept for the record, also if the request fails. */
export function CommentForm({ thread, onSent }: { thread: CommentThread; onSent: () => void }) {
  const { t } = useTranslation("comments");
  const { create } = useComments();
  const canAttach = useCan()("files.module.write");
  const isSending = useCommentSending();
  const methods = useForm({ resolver: formResolver(rules), defaultValues: empty });
  const unsent = useUnsentComment(thread.entityId);
  // Subscribes to the field, so that the chips are rendered again after an upload or a removal.
  const files = useWatch({ control: methods.control, name: "files" });
  // if the form closes during an upload, the file is added to the unsent comment, or to an empty one
  const { attach, isAttaching, selectFiles, input } = useAttaching(
    { entityType: "comments", payload: thread.entityType },
    unsent,
    empty,
    (uploaded) =>
      methods.setValue("files", [...methods.getValues("files"), ...uploaded], {
        shouldDirty: true,
        shouldValidate: methods.formState.isSubmitted,
      }),
  );

  // The result tells the hook whether the comment was stored: false on failure, true once it is
  // created.
  const send = useSubmitWithSavedText(unsent, methods, hasContent, async ({ text, files }) => {
    // The request carries only the ids of the files, which were uploaded when they were attached.
    const id = await create(thread, { text, files: files.map((file) => file.id) });
    // Leaves before the reset, so that the text and files stay in the form for another attempt.
    if (!id) return false;
    methods.reset();
    onSent();
    // the field is disabled while the comment is being sent
    setTimeout(() => methods.setFocus("text"));
    return true;
  });

  // Takes the file out of the form by its id; no request is made here to delete the upload.
  const removeFile = (file: AttachedFile) =>
    methods.setValue(
      "files",
      files.filter(({ id }) => id !== file.id),
      { shouldDirty: true },
    );

  // Without the permission to write files, the drop zone gets no handler and the attach button is
  // absent. During an upload a spinner takes the place of the send button.
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: send }} focusOnMount className="flex-none border-t border-line px-5 pt-3 pb-4">
      <DropZone label={t("comments:components.uploadField.dropFiles")} {...(canAttach && { onFiles: attach })}>
        {files.length > 0 && (
          <div className="mb-2 flex max-h-32 flex-wrap gap-1 overflow-y-auto">
            {files.map((file) => (
              <ChipLabel key={file.id} label={file.originalName ?? file.name} disableMargin onDelete={() => removeFile(file)} />
            ))}
          </div>
        )}
        <InputTextAreaField
          name="text"
          maxRows={10}
          scrollToError={false}
          placeholder={t(`${texts}.textArea.placeholder`)}
          aria-label={t(`${texts}.textArea.placeholder`)}
          onKeyDown={sendOnCtrlEnter}
          className="w-full [&_.MuiInputBase-root]:min-h-10 [&_.MuiInputBase-root]:py-1"
          end={
            <span className="-mr-2 flex flex-none items-center self-end">
              {canAttach && (
                <TooltipIconButton title={t(`${texts}.textArea.buttons.attach`)} onClick={selectFiles}>
                  <AttachRegular fontSize={20} />
                </TooltipIconButton>
              )}
              {isAttaching ? (
                <span className="flex size-8 items-center justify-center">
                  <Spinner size={16} />
                </span>
              ) : (
                <TooltipIconButton title={t(`${texts}.textArea.buttons.send`)} buttonProps={{ type: "submit", disabled: isSending }}>
                  <SendRegular fontSize={20} />
                </TooltipIconButton>
              )}
            </span>
          }
        />
        {input}
      </DropZone>
    </FormWrapper>
  );
}
